#pragma once

#include <optional>

#include "game/quests/DailyQuestData.hpp"
#include "game/quests/EventQuestData.hpp"

namespace game {

struct EventQuestRecord;
class UserData;

// Daily quests and the event's are made from the rows of their tables.

/// A new quest with the reward of the profile's level; none when the difficulty's table has no row at that position.
std::optional<DailyQuestData> createDailyQuestData(const UserData& profile, DailyQuestDifficulty difficulty,
                                                   int position);
std::optional<EventQuestData> createEventQuestData(const UserData& profile, EventQuestDifficulty difficulty,
                                                   int position);

/// Take kind and objective from the row again. False, and no change, when there is no such row.
bool checkDailyQuestData(DailyQuestData& quest, DailyQuestDifficulty difficulty, int position);
bool checkEventQuestData(EventQuestData& quest, int position);

/// Takes text, objective and reward from a row that asks for the same deed; the progress stays.
void UpdateQuest(EventQuestData& quest, const EventQuestRecord& row, int level);

}  // namespace game
