#pragma once

#include <cstdint>

#include "game/Game.hpp"

namespace game {

/// Numbers of which one changes whenever somebody comes on, is hurt or leaves. Watchdogs know a stalled battle by them.
struct BattlePulse {
    int wave = 0;
    int onField = 0;
    int kills = 0;
    int playersHealth = 0;
    int victimsHealth = 0;
    std::int64_t zombiesHealth = 0;

    /// All 0 outside a battle.
    static BattlePulse Take();

    bool operator==(const BattlePulse&) const = default;
};

}  // namespace game
