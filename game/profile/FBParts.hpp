#pragma once

#include <cstdint>
#include <string_view>

#include "game/profile/FBType.hpp"

// The smallest parts of a tagged record.

namespace game {

/// Right shifts that bring in zeros; the count wraps at the number's width.
constexpr std::uint32_t Lsr(std::uint32_t bits, int count) { return bits >> (count & 31); }
constexpr std::uint64_t Lsrl(std::uint64_t bits, int count) { return bits >> (count & 63); }

/// 0, -1, 1, -2 to 0, 1, 2, 3, and back.
constexpr std::uint32_t encodeZigZag32(int number) {
    return static_cast<std::uint32_t>(number) << 1 ^ static_cast<std::uint32_t>(number >> 31);
}
constexpr std::uint64_t encodeZigZag64(std::int64_t number) {
    return static_cast<std::uint64_t>(number) << 1 ^ static_cast<std::uint64_t>(number >> 63);
}
constexpr int decodeZigZag32(std::uint32_t bits) { return static_cast<int>(Lsr(bits, 1) ^ (0 - (bits & 1))); }
constexpr std::int64_t decodeZigZag64(std::uint64_t bits) {
    return static_cast<std::int64_t>(Lsrl(bits, 1) ^ (0 - (bits & 1)));
}

/// Write at most 10 and 5 bytes, and give the place after them.
inline std::uint8_t* writeVarLong(std::uint8_t* place, std::uint64_t number) {
    for (; number > 0x7F; number >>= 7) *place++ = static_cast<std::uint8_t>(number | 0x80);
    *place++ = static_cast<std::uint8_t>(number);
    return place;
}
inline std::uint8_t* writeVarInt(std::uint8_t* place, int number) {
    return writeVarLong(place, static_cast<std::uint32_t>(number));
}

// No type of entry uses the last two.

/// Appends a byte count and the text, each UTF-16 unit encoded by itself and the unit 0 in two bytes.
void writeStringUTF8(Bytes& bytes, std::u16string_view text);

/// The highest byte comes first.
std::int64_t readLong(std::span<const std::uint8_t, 8> bytes);

}  // namespace game
