/*
 * Computes a 32-bit check sum over bytes. The sum starts from the length plus the shared key,
 * takes in four bytes per round, then the one to three left over, and is stirred once more at the
 * end. The order of steps, the wrapping and the signed right shifts all shape the result.
 */
#include "game/online/Fhash.hpp"

#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "game/Game.hpp"

namespace game {
namespace {

/// Sums are unsigned, so that they wrap; a right shift still carries the sign along.
std::uint32_t ShiftRight(std::uint32_t bits, int count) { return Wrap<std::uint32_t>(Wrap<int>(bits) >> count); }

// Puts the low byte first whatever the machine's own order: 0x34, 0x12 give 0x1234.
std::uint32_t PairAt(ByteView data, std::size_t at) { return data[at] | std::uint32_t{data[at + 1]} << 8; }

// Expects at most three bytes, which the loop in hash ensures; an empty tail leaves the sum as it
// is.
std::uint32_t MixTail(std::uint32_t sum, ByteView tail) {
    switch (tail.size()) {
    case 3:
        sum += PairAt(tail, 0);
        sum ^= sum << 16;
        sum ^= std::uint32_t{tail[2]} << 18;
        return sum + ShiftRight(sum, 11);
    case 2:
        sum += PairAt(tail, 0);
        sum ^= sum << 11;
        return sum + ShiftRight(sum, 17);
    case 1:
        sum += tail[0];
        sum ^= sum << 10;
        return sum + ShiftRight(sum, 1);
    default: return sum;
    }
}

std::uint32_t Avalanche(std::uint32_t sum) {
    sum ^= sum << 3;
    sum += ShiftRight(sum, 5);
    sum ^= sum << 4;
    sum += ShiftRight(sum, 17);
    sum ^= sum << 25;
    return sum + ShiftRight(sum, 6);
}

}  // namespace

int Fhash::HASH_KEY_COMMAND() {
    // Read as 64 bits and then wrapped, so that a key written without a sign also fits: 4294967295
    // becomes -1. Text that is no whole number gives 0.
    return Wrap<int>(ParseWhole<std::int64_t>(Settings::Get("commandHashKey")).value_or(0));
}

int Fhash::hash(ByteView data) {
    std::uint32_t sum = Wrap<std::uint32_t>(data.size()) + Wrap<std::uint32_t>(HASH_KEY_COMMAND());
    for (; data.size() >= 4; data = data.subspan(4)) {
        sum += PairAt(data, 0);
        sum ^= (sum << 16) ^ (PairAt(data, 2) << 11);
        sum += ShiftRight(sum, 11);
    }
    return Wrap<int>(Avalanche(MixTail(sum, data)));
}

int Fhash::hashString(std::string_view text) {
    Bytes ascii;
    while (!text.empty()) {
        const char32_t character = TakeCharacter(text);
        // One character gives one byte, however long its encoding: "é1" is hashed as "?1".
        ascii.push_back(static_cast<std::uint8_t>(character < 0x80 ? character : U'?'));
    }
    return hash(ascii);
}

}  // namespace game
