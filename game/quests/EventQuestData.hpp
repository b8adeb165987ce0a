#pragma once

#include "game/quests/EventQuestType.hpp"

namespace game {

enum class EventQuestDifficulty { DEFAULT, EASY, NORMAL, HARD, TOTAL };

/// `DONE`: the objective is reached, the reward not yet taken.
enum class EventQuestStatus { NEW, DONE, CLAIMED };

/// One quest of the running event.
struct EventQuestData {
    EventQuestType questType{};
    int descriptionId = 0;
    int objectId = 0;
    int counterObjective = 0;
    int curCounter = 0;
    int oldCounter = 0;
    int rewardMoney = 0;  ///< in event tokens
    int rewardGold = 0;
    EventQuestDifficulty difficulty = EventQuestDifficulty::DEFAULT;
    EventQuestStatus status = EventQuestStatus::NEW;

    bool operator==(const EventQuestData&) const = default;
};

}  // namespace game
