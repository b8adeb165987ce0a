#pragma once

#include "game/quests/DailyQuestType.hpp"

namespace game {

enum class DailyQuestDifficulty { DEFAULT, EASY, NORMAL, HARD, TOTAL };

/// `DONE`: the objective is reached, the reward not yet taken.
enum class DailyQuestStatus { NEW, DONE, CLAIMED };

/// One of today's quests.
struct DailyQuestData {
    DailyQuestType questType{};
    int descriptionId = 0;
    int objectId = 0;
    int counterObjective = 0;
    int curCounter = 0;
    int oldCounter = 0;
    int rewardMoney = 0;  ///< in cash
    int rewardGold = 0;
    DailyQuestDifficulty difficulty = DailyQuestDifficulty::DEFAULT;
    DailyQuestStatus status = DailyQuestStatus::NEW;

    bool operator==(const DailyQuestData&) const = default;
};

}  // namespace game
