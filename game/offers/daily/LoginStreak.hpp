#pragma once

#include <cstdlib>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace game {

struct DailyBonusConfig;

/// The days on which the player came back. Both members are days since 2011-01-01, and 0 before the first visit.
struct LoginStreak {
    int firstDay = 0;  ///< moves up by the days that were missed, so that they do not count
    int lastDay = 0;

    /// Answers whether the visit earns a reward. Each date earns one. One that is days before the last visit's earns
    /// none, unless the streak has to start again, and the days go on from there.
    bool CountVisit(int today);

    /// From 1.
    int Day() const { return std::abs(lastDay - firstDay + 1); }
};

/// The days of the first table, then those of the second over and over. None when the row is missing.
Row<DailyBonusConfig> DailyBonusOf(int streakDay);

}  // namespace game
