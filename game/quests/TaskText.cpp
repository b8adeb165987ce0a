#include "game/quests/TaskText.hpp"

#include "game/framework/ZUtil.hpp"
#include "game/quests/DailyQuestData.hpp"
#include "game/quests/EventQuestData.hpp"

namespace game {
namespace {

/// "{0}" is a number, and "{1}" beside it names an object.
std::string Filled(int textId, int number, int objectId) {
    const std::string& pattern = ZUtil::GetString(textId);
    if (!Contains(pattern, "{0}")) return pattern;
    if (!Contains(pattern, "{1}")) return ZUtil::ParseString(textId, number);
    return ZUtil::ParseString(textId, number, ZUtil::GetString(objectId));
}

}  // namespace

std::string TaskText(const DailyQuestData& quest) {
    return Filled(quest.descriptionId, quest.counterObjective, quest.objectId);
}

std::string TaskText(const EventQuestData& quest) {
    // Of a win in the lucky spin, how large it must be matters, not how many are asked for.
    const bool asksForWin = quest.questType == EventQuestType::GetGoldInCasino;
    return Filled(quest.descriptionId, asksForWin ? quest.objectId : quest.counterObjective, quest.objectId);
}

}  // namespace game
