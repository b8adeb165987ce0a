#include "game/config/CheckRows.hpp"
#include "game/config/CheckedRow.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigDailyQuest.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/config/progress/ConfigQuestType.hpp"

namespace game {

void CheckQuestRows(ContentCheck& check) {
    using enum TableId;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    for (const Row<QuestRecord> quest : *tables->configQuest()) {
        const CheckedRow row(check, configQuest, quest->questId);
        row.NeedsOwnId(tables->configQuest()->GetQuest(quest->questId), *quest);
        row.NeedsRow(tables->configQuestType()->GetQuest(quest->questType), configQuestType, quest->questType);
    }

    const auto dailyQuests = tables->configDailyQuest();
    std::size_t difficulty = 0;
    for (const TableId table : {dailyQuestsDefault, dailyQuestsEasy, dailyQuestsNormal, dailyQuestsHard})
        for (const Row<DailyQuestRecord> quest : *dailyQuests[difficulty++])
            CheckedRow(check, table, quest->index)
                .RefuseIf(quest->counter != 0, "has an objective, but nothing counts towards a daily quest");
}

}  // namespace game
