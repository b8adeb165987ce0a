#pragma once

#include <string>

namespace game {

struct DailyQuestData;
struct EventQuestData;

// What a quest asks for, in the player's language.

std::string TaskText(const DailyQuestData& quest);
std::string TaskText(const EventQuestData& quest);

}  // namespace game
