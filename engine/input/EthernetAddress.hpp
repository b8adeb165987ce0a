#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

/// The hardware address of the first wired network interface, by name; empty when there is none. It identifies the
/// machine, so it is never logged. `interfacesFolder` is where the system describes its interfaces.
std::vector<std::uint8_t> EthernetAddress(const std::string& interfacesFolder = "/sys/class/net");

}  // namespace engine
