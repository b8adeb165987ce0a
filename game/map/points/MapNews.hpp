#pragma once

#include <string>

namespace game {

// What waits for the player, as the badges of the world map tell it.

/// Achievements that have reached their goal and are not claimed.
int CountAchievementsToClaim();

/// Main quests that reached their goal since the player last looked, and daily quests that are done and not claimed.
int CountQuestsToClaim();

/// Whether the player has the rank for daily quests and has not seen them yet.
bool AreDailyQuestsNew();

/// Whether a gun that the player lacks is on sale.
bool IsNewGunOnSale();

/// The number; empty below 1.
std::string BadgeOfCount(int count);

}  // namespace game
