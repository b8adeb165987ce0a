#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/quests/DailyQuestType.hpp"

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

    int CountFinishedQuestButNotClaimed() {
        PENDING("counts the daily quests that are done and not claimed");
        return 0;
    }

    static void Describe(ClassList<DailyQuestManager>&) {}
};

}  // namespace game
