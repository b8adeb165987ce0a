#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/quests/AchievementType.hpp"

namespace game {

struct AchievementRecord;
class ConfigAchievement;

/// Keeps the counters of the achievements, announces what is complete, and mirrors it to the platform's game service.
/// It stands in the hub's scene. Only the current achievement of a type can be completed: the first of its chain whose
/// reward is not claimed. The counter begins anew with each claim.
class ZAchievementManager : public Component {
public:
    /// Announced in this run, or found complete when it began.
    std::vector<int> achieveComplete;
    /// The marks of the platform's achievements that were reported once in this run.
    std::vector<std::string> alreadyUnlockAchievement;

    void Init();

    // Called many times a second in battle. A type that the table does not use is not counted.

    /// Each adds to a counter, and completes the achievement at its goal. `_Counter` also marks the type as active.
    void Counter(AchievementType type, int countAdd = 1);
    void _Counter(AchievementType type, int countAdd = 1);
    /// Raises a counter to `value`.
    void CheckProperty(AchievementType type, int value);
    /// Tests every active type for its goal.
    void SubmitAchievement();

    /// May be none.
    Row<AchievementRecord> GetCurrAchievementByType(AchievementType type);

    /// Begins the next round of each chain whose last achievement repeats and is claimed. That falls due when its row
    /// has slid off the screen, which the player may have left before.
    void BeginNextRounds();

    // Each tells the game service of what happened in one battle.
    void ReportAchievementKillZombies(int amount);
    void ReportAchievementHeadShot(int amount);

    /// Gives an achievement of the platform to a player who reached its rank before it was there.
    static void UnlockOldRankAchievement(const std::string& achievementId);

    // Each reports one achievement of the platform, at most once in a run.
    void MoneyChangeMonitor(int gameMoney);
    void UpgradeGunMaxMonitor();
    void LevelUpMonitor();
    void BuyShotGunMonitor(NewGunType gunType);

    void ReportAchievementCompleteRegion(int region);
    void ReportAchievementGunCollector(int region);

    // The game service is not told of these.
    void ReportAchievementKillBosses() {}
    void ReportAchievementFinishMission() {}
    void ReportAchievementAccuracy() {}

    static void Describe(ClassList<ZAchievementManager>&) {}

private:
    void OnLevelChanged();

    void CompleteIfReached(AchievementType type, int count);
    void CompleteAchi(const AchievementRecord& achievement);

    /// Finds the current achievements anew after a claim, a loaded profile or a new table.
    void FollowClaims();

    void ReportProcess4GoogleAchievement(AchievementType type, int step);
    void CheckAndSubmitAllAchievementComplete();
    void ReportOnce(std::string_view mark, std::string_view setting);

    Row<ConfigAchievement> configAchie;               ///< the table of which `current` was made
    std::vector<int> knownClaims;                     ///< the claims with which it was made
    std::array<Row<AchievementRecord>, 256> current;  ///< by type
};

}  // namespace game
