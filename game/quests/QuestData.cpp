#include "game/quests/QuestData.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/quests/QuestManager.hpp"

namespace game {

std::optional<QuestData> QuestData::createQuestData(int id) {
    QuestData quest{.questId = id};
    if (!quest.checkQuestData(id)) return std::nullopt;
    quest.rewardPaymentMoney = QuestManager::RewardOf(*ConfigManager::instance()->configQuest()->GetQuest(id));
    return quest;
}

bool QuestData::checkQuestData(int id) {
    const Row<QuestRecord> row = ConfigManager::instance()->configQuest()->GetQuest(id);
    if (!row) return false;
    questType = static_cast<QuestType>(row->questType);
    counterObjective = row->counter();
    idObject = row->idObject;
    return true;
}

}  // namespace game
