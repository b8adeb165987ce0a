#pragma once

namespace game {

/// Tells the daily quests with which boosts, guns and settings the player enters a battle. Every way in calls it.
void CountBattleStartForDailyQuests();

/// Tells the main quests of each boost that is in use.
void CountBoostsForMainQuests();

}  // namespace game
