#pragma once

#include <cstdint>

#include "game/config/progress/QuestPool.hpp"

namespace game {

/// Reads like a `DailyQuestRecord`.
struct EventQuestRecord {
    int index = 0;
    int questType = 0;  ///< an `EventQuestType`
    int descId = 0, objId = 0, counter = 0;
    std::int16_t rate = 0;
    std::uint8_t useRank = 0;
    int money = 0;
    std::int16_t gold = 0;
    int moneyBonus = 0;
    std::int16_t goldBonus = 0;

    static void Describe(ClassList<EventQuestRecord>& it);
};

/// The quests of the running event.
class ConfigEventQuest : public QuestPool<EventQuestRecord> {
public:
    ConfigEventQuest();

    bool HaveQuestType(int type, int objectid) const;
};

}  // namespace game
