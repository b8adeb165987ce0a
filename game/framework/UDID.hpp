#pragma once

#include <string>

/// Marks of a moment and of the machine. Both can be guessed, so neither is part of the id that names a profile:
/// that is `ZUtil::UDID`'s.
namespace game::UDID {

/// "-", the seconds since 1970-01-01 08:00 UTC, "-" and a random number below 1,000,000,000; both in hexadecimal.
std::string GetUniqueID();

/// The hardware address of the first wired network interface in base 62; empty when there is none.
std::string GetMacAddress();

}  // namespace game::UDID
