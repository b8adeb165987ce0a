#pragma once

#include <string>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace game {

struct DailyBonusConfig;

/// The reward of each day on which the player comes. It is due from the day's beginning until the board's button
/// pays it. One that is left lying is paid when the next is due.
class DailyBonus {
public:
    DailyBonus() = delete;

    /// Moves a streak of the days when they began at the game server's midnight to the player's own dates. Does so
    /// once.
    static void CountByPlayersDates();
    /// Counts a visit on that day, in days since 2011-01-01. Answers whether the day is a new one.
    static bool BeginDay(int today);
    /// The day of the streak whose reward is due; 0 for none.
    static int DueDay();
    static void PayDue();
    /// Another profile has taken the place of the one that the reward belongs to.
    static void ForgetDue();

    /// The name under which analytics hear of a boost, by the `type` of its reward.
    static std::string NameOfBoost(int itemId);
};

}  // namespace game
