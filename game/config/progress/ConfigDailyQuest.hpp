#pragma once

#include <cstdint>

#include "game/config/progress/QuestPool.hpp"

namespace game {

struct DailyQuestRecord {
    int index = 0;
    int questType = 0;         ///< a `DailyQuestType`
    std::uint16_t descId = 0;  ///< text id
    int objId = 0;             ///< what the objective is about
    int counter = 0;           ///< the objective
    std::int16_t rate = 0;     ///< in the file its weight; once loaded, the running sum
    std::uint8_t useRank = 0;  ///< not 0: `money` and `gold` are multiplied by the player's level
    int money = 0;
    std::int16_t gold = 0;
    int moneyBonus = 0;  ///< added whatever the level
    std::int16_t goldBonus = 0;

    static void Describe(ClassList<DailyQuestRecord>& it);
};

/// The daily quests of one difficulty.
class ConfigDailyQuest : public QuestPool<DailyQuestRecord> {
public:
    ConfigDailyQuest();
};

}  // namespace game
