#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigMoneyHeadShot.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/equip/Armour.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

int HeadShotCash(const UserData& profile) {
    constexpr int FirstVersionPaidByLevel = 8;
    constexpr int OlderFlatRate = 10;
    if (profile.newUserVersion < FirstVersionPaidByLevel) return OlderFlatRate;
    return ConfigManager::instance()->configMoneyHeadShot()->GetGoldAtCombo(profile.level);
}

void OpenWhatComesWith(int level, ZSystem& hub) {
    if (level == *ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION) hub.UnlockEndlessMission();
    if (level == *ZDefine::MAX_DAILY_MISSION_SHOW) hub.CallUnlockDailyQuest();
    if (level >= *ZDefine::LEVEL_UNLOCK_CHALLENGE_MODE) hub.CreateChallengeMission();
    StarterPromo::TakeEarned();
}

void CountForQuests(int level, ZSystem& hub) {
    if (hub.achievementManager) hub.achievementManager->CheckProperty(AchievementType::ReachRank, level);
    DailyQuestManager::Counter(DailyQuestType::UpRank, level);
}

/// The gold is saved with the level, whether or not the rank-up popup ever comes.
void PayGoldOf(const LevelUpConfig& level, ZSystem& hub) {
    if (level.payMoney == 0) return;
    hub.AddPayMoneyInvi(level.payMoney);
    hub.goldOfNewLevels = Add(hub.goldOfNewLevels, level.payMoney);
    TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::RANK_UP, level.payMoney,
                                    TrackingManager::LogDashboard::FACEBOOK);
}

}  // namespace

int ZSystem::level() const { return userData->level; }

void ZSystem::SetLevel(int value) {
    userData->level = value;
    Armour::AddFirst(*this);
    if (isReadyToHandleChallengeMode) ChallengeModeActiveHandler();
    headShotPlusGold = HeadShotCash(*userData);
    LevelChange.Raise();
}

int ZSystem::XP() const { return userData->XP; }

void ZSystem::SetXP(int value) {
    MarkChanged();
    userData->XP = value;
    XPChange.Raise();
}

std::optional<int> ZSystem::XPForNextLevel() const {
    const Row<LevelUpConfig> row = ConfigManager::instance()->configLevelUpCache();
    if (row && row->exp > 0) return row->exp;
    Log::Once("Level {} has no XP requirement", level());
    return std::nullopt;
}

void ZSystem::SpendXPOnLevels() {
    std::optional<int> needed = XPForNextLevel();
    if (!needed || XP() < *needed) return;
    const Row<LevelUpConfig> levelLeft = ConfigManager::instance()->configLevelUpCache();
    // After the first level, XP that only just meets the next requirement stays on the bar.
    do {
        userData->XP -= *needed;
        RiseToLevel(Add(level(), 1));
        if (const Row<LevelUpConfig> reached = ConfigManager::instance()->configLevelUpCache())
            PayGoldOf(*reached, *this);
        needed = XPForNextLevel();
    } while (needed && XP() > *needed);
    XPChange.Raise();

    IncreaseFullAP(ActionPointType::MAIN);
    SaveChange();
    TrackingManager::LogLevelUp(*levelLeft, TrackingManager::LogDashboard::ALL);
    if (achievementManager) achievementManager->LevelUpMonitor();
}

void ZSystem::RiseToLevel(int value) {
    // The banner tells only the last of several achievements: it shall be one that the level has brought.
    CountForQuests(value, *this);
    SetLevel(value);
    OpenWhatComesWith(value, *this);
    requestShowLevelUpUI = true;
}

int ZSystem::level_pvp() const { return userData->level_pvp; }

void ZSystem::SetLevel_pvp(int value) {
    // A level that is held stays: it may come from a downloaded table that is longer than the one in use now.
    const int highest = std::max(level_pvp(), ConfigManager::instance()->configLevelPvP()->GetMaxLevel());
    userData->level_pvp = std::min(value, highest);
    LevelPvPChange.Raise();
}

int ZSystem::XP_pvp() const { return userData->XP_pvp; }

void ZSystem::SetXP_pvp(int value) {
    const Row<ConfigLevelPvP> levels = ConfigManager::instance()->configLevelPvP();
    // A load writes back what is held. XP at this table's last level was earned under a longer, downloaded table.
    if (value == XP_pvp() && level_pvp() == levels->GetMaxLevel()) return XPPvPChange.Raise();

    while (level_pvp() < levels->GetMaxLevel()) {
        const int needed = levels->GetConfigByLevel(level_pvp())->exp;
        if (value < needed) break;
        SetLevel_pvp(level_pvp() + 1);
        value -= needed;
    }
    userData->XP_pvp = level_pvp() == levels->GetMaxLevel() ? 0 : value;
    XPPvPChange.Raise();
}

}  // namespace game
