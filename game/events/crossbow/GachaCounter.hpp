#pragma once

#include <algorithm>

#include "game/Game.hpp"

namespace game {

/// The ways to open a gacha box. The first that a box offers, and that can be taken now, is on its button.
enum class MiniEventGachaOpenType { FreeByTime, FreeByKillZombie, PriceGold, PriceTicket, None = 100 };

/// How often a gacha box was opened in one way. The profile keeps it as one number, whose decimal digits are the box,
/// the way (one digit), all openings and those of today (two digits each).
struct GachaCounter {
    static constexpr int Most = 99;

    int box = 0;
    int openType = 0;
    int opened = 0;
    int openedToday = 0;

    static GachaCounter From(int packed) {
        return {packed / 100'000, packed / 10'000 % 10, packed / 100 % 100, packed % 100};
    }

    /// Counts beyond 99 stay there: one digit more would change the way of opening.
    int Packed() const {
        return box * 100'000 + openType * 10'000 + std::min(opened, Most) * 100 + std::min(openedToday, Most);
    }
};

}  // namespace game
