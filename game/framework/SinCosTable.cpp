/*
 * Answers sine and cosine from one table of 3600 pairs, a tenth of a degree apart, which both
 * functions reach through EntryOf.
 */
#include "game/framework/SinCosTable.hpp"

#include <array>
#include <cmath>

#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"
#include "game/Game.hpp"

namespace game::SinCosTable {
namespace {

constexpr int TABLE_SIZE = 3600;
constexpr float TABLE_CONSTANT = 572.957763671875f;  // entries in a radian
constexpr float RadiansPerEntry = 0.0017453294f;

struct Entry {
    float sine, cosine;
};

Static<std::array<Entry, TABLE_SIZE>> table{[] {
    std::array<Entry, TABLE_SIZE> entries{};
    float angle = 0;
    for (Entry& entry : entries) {
        entry = {std::sin(angle), std::cos(angle)};
        // Rounding errors gather in this sum, so index times step would give slightly different
        // entries.
        angle += RadiansPerEntry;
    }
    return entries;
}};

const Entry& EntryOf(float radians) {
    const int index = Whole<int>(radians * TABLE_CONSTANT) % TABLE_SIZE;
    return (*table)[static_cast<std::size_t>(index < 0 ? index + TABLE_SIZE : index)];
}

}  // namespace

float Sin(float radians) { return EntryOf(radians).sine; }

float Cos(float radians) { return EntryOf(radians).cosine; }

}  // namespace game::SinCosTable
