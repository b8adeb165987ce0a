#include "game/quests/QuestData.hpp"

#include "game/Game.hpp"

namespace game {

std::optional<QuestData> QuestData::createQuestData(int /*id*/) {
    PENDING("makes a main quest from its row");
    return std::nullopt;
}

bool QuestData::checkQuestData(int /*id*/) {
    PENDING("takes a main quest's objective from its row again");
    return false;
}

}  // namespace game
