#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/quests/DailyQuestData.hpp"

namespace game {

/// Keeps the quests of the day. It stands in the hub's scene.
class DailyQuestManager : public Component {
public:
    // Notes on the current battle.
    static inline Static<bool> ShootBeforeRage;
    static inline Static<bool> ShootWhileRage;
    static inline Static<bool> BuyBullet;
    static inline Static<int> SuggestGunID;  ///< the gun that its mission recommends

    void Init(bool /*isReset*/) { PENDING("draws the daily quests"); }

    /// The game reports its deeds here, but no daily quest is counted this way.
    static void Counter(DailyQuestType /*type*/, int /*counter*/ = 1) {}

    /// So many finished quests earn the day's big reward.
    static int NUM_QUEST_TO_CLAIM_GOLD() {
        PENDING("counts the daily quests that the big reward asks for");
        return 0;
    }
    int CountFinishedQuest() {
        PENDING("counts the daily quests that are done");
        return 0;
    }
    std::vector<DailyQuestData> GetIncompleteQuest() {
        PENDING("lists the daily quests that are not done");
        return {};
    }
    int CountFinishedQuestButNotClaimed() {
        PENDING("counts the daily quests that are done and not claimed");
        return 0;
    }

    static void Describe(ClassList<DailyQuestManager>&) {}
};

}  // namespace game
