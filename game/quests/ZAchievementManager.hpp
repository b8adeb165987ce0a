#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/quests/AchievementType.hpp"

namespace game {

struct AchievementRecord;

/// Keeps the counters of the achievements. It stands in the hub's scene.
class ZAchievementManager : public Component {
public:
    void Init() { PENDING("sets up the achievements"); }

    /// Each adds to a counter, and completes the achievement at its goal. `_Counter` also marks the type as active.
    void Counter(AchievementType /*type*/, int /*countAdd*/ = 1) { PENDING("counts for an achievement"); }
    void _Counter(AchievementType /*type*/, int /*countAdd*/ = 1) { PENDING("counts for an achievement"); }
    /// Raises a counter to `value`.
    void CheckProperty(AchievementType /*type*/, int /*value*/) { PENDING("raises an achievement's counter"); }
    /// Tests every active type for its goal.
    void SubmitAchievement() { PENDING("tests the active achievements"); }

    /// The first of its chain that is not achieved; may be none.
    Row<AchievementRecord> GetCurrAchievementByType(AchievementType /*type*/) {
        PENDING("finds the current achievement of a type");
        return nullptr;
    }

    /// Each tells the game service of an amount.
    void ReportAchievementKillZombies(int /*amount*/) { PENDING("reports kills to the game service"); }
    void ReportAchievementHeadShot(int /*amount*/) { PENDING("reports head shots to the game service"); }

    void ReportAchievementCompleteRegion(int /*region*/) { PENDING("reports a finished region to the game service"); }
    // The game service is not told of these.
    void ReportAchievementKillBosses() {}
    void ReportAchievementFinishMission() {}
    void ReportAchievementAccuracy() {}

    static void Describe(ClassList<ZAchievementManager>&) {}
};

}  // namespace game
