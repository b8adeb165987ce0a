/*
 * Appends length-prefixed text to a byte buffer and rebuilds a 64-bit number from eight bytes.
 */
#include "game/profile/FBParts.hpp"

namespace game {
namespace {

void AppendUnit(Bytes& bytes, unsigned unit) {
    const auto append = [&](unsigned byte) { bytes.push_back(static_cast<std::uint8_t>(byte)); };
    // Zero is kept out of this branch and becomes 0xC0 0x80, so encoded text never holds a zero
    // byte. 0xE9 becomes 0xC3 0xA9.
    if (unit != 0 && unit < 0x80) return append(unit);
    if (unit < 0x800) {
        append(0xC0 | unit >> 6);
    } else {
        append(0xE0 | unit >> 12);
        append(0x80 | (unit >> 6 & 0x3F));
    }
    append(0x80 | (unit & 0x3F));
}

}  // namespace

void writeStringUTF8(Bytes& bytes, std::u16string_view text) {
    Bytes encoded;
    for (const char16_t unit : text) AppendUnit(encoded, unit);
    std::uint8_t count[10];
    bytes.insert(bytes.end(), count, writeVarLong(count, encoded.size()));
    bytes.insert(bytes.end(), encoded.begin(), encoded.end());
}

std::int64_t readLong(std::span<const std::uint8_t, 8> bytes) {
    std::uint64_t bits = 0;
    for (const std::uint8_t byte : bytes) bits = bits << 8 | byte;
    return static_cast<std::int64_t>(bits);
}

}  // namespace game
