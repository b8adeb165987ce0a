#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "game/profile/FBType.hpp"

/// Bytes and numbers as short texts.
namespace game::EncodingExtensions {

inline constexpr std::string_view Base36CodingSpace = "0123456789abcdefghijklmnopqrstuvwxyz";
inline constexpr std::string_view Base62CodingSpace = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

/// Two digits a byte; an odd last digit is a byte of its own. Throws on any other character.
Bytes HexaStringToByteArray(std::string_view text);

/// Upper case, two digits a byte.
std::string ByteArrayToHexaString(ByteView bytes);

/// At most 280 bytes as one number, the first byte highest; 0 gives the empty text.
/// With `bigEndian` the caller's bytes are reversed first.
std::string ToBase36(std::span<std::uint8_t> bytes, bool bigEndian);

/// 0 gives the empty text; a negative number throws.
std::string LongToBase36(std::int64_t number);

/// Any letter case; a character that is no digit counts as -1, and the sum wraps.
std::int64_t Base36ToLong(std::string_view text);

/// Six bits a digit, but five for the two highest digits; the last digit holds the bits left over.
std::string ToBase62(ByteView bytes);
Bytes FromBase62(std::string_view text);
std::string HexaStringToBase62(std::string_view text);

/// The characters, not the bytes, last first.
std::string Reverse(std::string_view text);

}  // namespace game::EncodingExtensions
