/*
 * Turns bytes and numbers into short texts in base 16, 36 and 62, and back. Base 36 treats its
 * input as one number and divides it again and again, which yields the lowest digit first, so the
 * text is reversed at the end. Base 62 instead cuts the bits into groups from the front, so its
 * work grows only in step with the length.
 */
#include "game/profile/EncodingExtensions.hpp"

#include <algorithm>
#include <charconv>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/Game.hpp"

namespace game::EncodingExtensions {
namespace {

constexpr std::size_t LongestBase36Input = 280;

// Six bits have 64 values: the four highest share two digits, which stand for their first five bits.
constexpr unsigned FirstShortDigit = 60;
// Groups 60 and 61 begin with 11110 and become digit 60; groups 62 and 63 begin with 11111 and
// become digit 61. The sixth bit is not lost: it opens the next group.
constexpr unsigned FirstShortBits = 0b11110;

/// Divides the number in place, and gives the remainder.
unsigned DivideBy36(Bytes& number) {
    unsigned rest = 0;
    for (std::uint8_t& byte : number) {
        // The remainder is at most 35 here, so this is at most 35 * 256 + 255 = 9215, and its
        // quotient by 36 still fits a byte.
        rest = rest << 8 | byte;
        byte = static_cast<std::uint8_t>(rest / 36);
        rest %= 36;
    }
    return rest;
}

unsigned BitsAt(ByteView bytes, std::size_t first, std::size_t count) {
    unsigned bits = 0;
    for (std::size_t bit = first; bit < first + count; ++bit) bits = bits << 1 | (bytes[bit / 8] >> (7 - bit % 8) & 1u);
    return bits;
}

struct BitWriter {
    void Write(std::size_t bits, unsigned count) {
        // Bits already given out stay above `pendingCount` and do no harm, as the cast below keeps
        // eight bits only. With fewer than 8 bits pending and at most 8 added, one byte per call
        // is enough.
        pending = pending << count | (bits & ((1u << count) - 1));
        pendingCount += count;
        if (pendingCount < 8) return;
        pendingCount -= 8;
        bytes.push_back(static_cast<std::uint8_t>(pending >> pendingCount));
    }

    Bytes bytes;
    std::size_t pending = 0;
    unsigned pendingCount = 0;
};

}  // namespace

Bytes HexaStringToByteArray(std::string_view text) {
    Bytes bytes;
    for (std::size_t place = 0; place < text.size(); place += 2) {
        const std::string_view digits = text.substr(place, 2);
        const char* end = digits.data() + digits.size();
        if (std::from_chars(digits.data(), end, bytes.emplace_back(), 16).ptr != end) Fail("not a hexadecimal text");
    }
    return bytes;
}

std::string ByteArrayToHexaString(ByteView bytes) {
    std::string text;
    for (const std::uint8_t byte : bytes) {
        text += Base62CodingSpace[byte / 16u];
        text += Base62CodingSpace[byte % 16u];
    }
    return text;
}

std::string ToBase36(std::span<std::uint8_t> bytes, bool bigEndian) {
    if (bytes.size() > LongestBase36Input) Fail("{} bytes are too many for a base-36 text", bytes.size());
    if (bigEndian) std::reverse(bytes.begin(), bytes.end());

    Bytes number(bytes.begin(), bytes.end());
    std::string lowestFirst;
    while (std::any_of(number.begin(), number.end(), [](std::uint8_t byte) { return byte != 0; }))
        lowestFirst += Base36CodingSpace[DivideBy36(number)];
    return Reverse(lowestFirst);
}

std::string LongToBase36(std::int64_t number) {
    if (number < 0) Fail("input cannot be negative");
    std::string lowestFirst;
    for (; number > 0; number /= 36) lowestFirst += Base36CodingSpace[static_cast<std::size_t>(number % 36)];
    return Reverse(lowestFirst);
}

std::int64_t Base36ToLong(std::string_view text) {
    std::uint64_t sum = 0;
    for (const char character : Lower(text)) {
        const std::size_t digit = Base36CodingSpace.find(character);
        // The sum is unsigned so that an overflow wraps instead of being undefined.
        sum = digit == std::string_view::npos ? sum * 36 - 1 : sum * 36 + digit;
    }
    return Wrap<std::int64_t>(sum);
}

std::string ToBase62(ByteView bytes) {
    const std::size_t bitCount = 8 * bytes.size();
    std::string text;
    std::size_t bit = 0;
    while (bitCount - bit >= 6) {
        const unsigned group = BitsAt(bytes, bit, 6);
        const bool isShort = group >= FirstShortDigit;
        text += Base62CodingSpace[isShort ? FirstShortDigit + (group >> 1) - FirstShortBits : group];
        bit += isShort ? 5 : 6;
    }
    // This digit is written even when no bits are left, as a 0, so the reader can always treat the
    // last digit apart. One byte 0xFF gives "z7": five bits as digit 61, then the remaining three
    // as 7.
    return text + Base62CodingSpace[BitsAt(bytes, bit, bitCount - bit)];
}

Bytes FromBase62(std::string_view text) {
    if (text.empty()) return {};
    BitWriter writer;
    for (const char character : text.substr(0, text.size() - 1)) {
        const std::size_t digit = Base62CodingSpace.find(character);
        const bool isShort = digit >= FirstShortDigit && digit != std::string_view::npos;
        writer.Write(isShort ? FirstShortBits + digit - FirstShortDigit : digit, isShort ? 5 : 6);
    }
    // The last digit has no width of its own: it fills the open byte. For "z7" five bits are
    // pending, so 7 is written with three. With nothing pending the digit carries no bits and is
    // ignored.
    if (writer.pendingCount > 0) writer.Write(Base62CodingSpace.find(text.back()), 8 - writer.pendingCount);
    return writer.bytes;
}

std::string HexaStringToBase62(std::string_view text) { return ToBase62(HexaStringToByteArray(text)); }

std::string Reverse(std::string_view text) {
    std::u32string characters;
    while (!text.empty()) characters += TakeCharacter(text);
    std::reverse(characters.begin(), characters.end());
    std::string reversed;
    for (const char32_t character : characters) AppendCharacter(reversed, character);
    return reversed;
}

}  // namespace game::EncodingExtensions
