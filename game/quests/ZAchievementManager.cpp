#include "game/quests/ZAchievementManager.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/Numbers.hpp"
#include "engine/services/Settings.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/TextIds.hpp"
#include "game/quests/ZNofitication.hpp"
#include "game/services/social/GameCenterMng.hpp"

namespace game {
namespace {

constexpr int CashOfMillionaire = 999'999;
constexpr int RankOfVeteran = 20;
constexpr int LastRegionWithReport = 5;

/// Unlocks the achievement at the platform, or counts `steps` for it. An unknown id is passed over.
void SubmitGGAchievement(const std::string& id, int steps) {
    ZSystem::instance()->gPGSManager().IncrementOrUnlockAchievement(id, steps, {});
}

/// The ids of the platform's achievements are settings. Without one, nothing is reported.
void ReportRegion(std::string_view settingStem, int region) {
    if (region < 1 || region > LastRegionWithReport) return;
    SubmitGGAchievement(Settings::Get(std::string(settingStem) + ToText(region)), 0);
}

}  // namespace

void ZAchievementManager::Init() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->LevelChange.AddSingle(this, &ZAchievementManager::OnLevelChanged);

    BeginNextRounds();
    UserData& profile = Profile();
    for (const int number : ConfigManager::instance()->configAchievement()->ListOfAchievementType()) {
        const AchievementType type{number};
        const int count = profile.currAchievementData[type];
        profile.currAchievementActive[type];
        const Row<AchievementRecord> achievement = GetCurrAchievementByType(type);
        if (achievement && count >= achievement->counter() && !IsAmong(achievement->achievementId, achieveComplete))
            achieveComplete.push_back(achievement->achievementId);
    }
    CheckAndSubmitAllAchievementComplete();
}

void ZAchievementManager::OnLevelChanged() {
    const int level = ZSystem::instance()->level();
    CheckProperty(AchievementType::UnlockBoost, level);
    CheckProperty(AchievementType::UnlockGun, level);
}

// Counting

void ZAchievementManager::Counter(AchievementType type, int countAdd) {
    int* count = Profile().currAchievementData.Find(type);
    if (!count) return;
    *count = Add(*count, countAdd);
    CompleteIfReached(type, *count);
}

void ZAchievementManager::_Counter(AchievementType type, int countAdd) {
    if (bool* isActive = Profile().currAchievementActive.Find(type)) *isActive = true;
    Counter(type, countAdd);
}

void ZAchievementManager::CheckProperty(AchievementType type, int value) {
    int* count = Profile().currAchievementData.Find(type);
    if (!count) return;
    *count = std::max(*count, value);
    CompleteIfReached(type, *count);
}

void ZAchievementManager::SubmitAchievement() {
    for (auto& [type, isActive] : Profile().currAchievementActive)
        if (std::exchange(isActive, false)) Counter(type, 0);
}

void ZAchievementManager::CompleteIfReached(AchievementType type, int count) {
    const Row<AchievementRecord> achievement = GetCurrAchievementByType(type);
    if (achievement && count >= achievement->counter() && !IsAmong(achievement->achievementId, achieveComplete))
        CompleteAchi(*achievement);
}

void ZAchievementManager::CompleteAchi(const AchievementRecord& achievement) {
    achieveComplete.push_back(achievement.achievementId);
    ZNofitication::instance()->ShowAchi(
        ZUtil::GetString(TextId::AchievementComplete),
        ZUtil::GetNameAchievement(achievement.nameId, achievement.achievementId, achievement.skull));
    ZSystem::instance()->CallAchievementComplete();
}

Row<AchievementRecord> ZAchievementManager::GetCurrAchievementByType(AchievementType type) {
    FollowClaims();
    const auto place = static_cast<std::size_t>(type);
    return place < current.size() ? current[place] : nullptr;
}

void ZAchievementManager::FollowClaims() {
    const std::vector<int>& claims = Profile().listAchievedId;
    const Row<ConfigAchievement> table = ConfigManager::instance()->configAchievement();
    if (table == configAchie && claims == knownClaims) return;
    configAchie = table;
    knownClaims = claims;
    current.fill(nullptr);
    for (const Row<AchievementRecord> row : *table) {
        Row<AchievementRecord>& first = current[row->objectiveType];
        if (!first && !IsAmong(row->achievementId, claims)) first = row;
    }
}

void ZAchievementManager::BeginNextRounds() {
    const Row<ConfigAchievement> table = ConfigManager::instance()->configAchievement();
    for (const int type : table->ListOfAchievementType()) {
        if (GetCurrAchievementByType(AchievementType{type})) continue;
        table->GetNextAchievementById(table->FindRecordsByIndex("objectiveType", type).back()->achievementId);
    }
}

// The platform's game service

void ZAchievementManager::ReportAchievementKillZombies(int amount) {
    ReportProcess4GoogleAchievement(AchievementType::KillZombie, amount);
}

void ZAchievementManager::ReportAchievementHeadShot(int amount) {
    ReportProcess4GoogleAchievement(AchievementType::Headshot, amount);
}

void ZAchievementManager::ReportProcess4GoogleAchievement(AchievementType type, int step) {
    const Row<ConfigAchievement> table = ConfigManager::instance()->configAchievement();
    std::vector<Row<AchievementRecord>> mirrored = table->AllWhere([type](const AchievementRecord& row) {
        return AchievementType{row.objectiveType} == type && row.IdGoogleAchi.size() > 1;
    });
    std::ranges::stable_sort(mirrored, {}, [](Row<AchievementRecord> row) { return row->counter(); });
    for (const Row<AchievementRecord> row : mirrored) {
        const auto achievement = ZSystem::instance()->gPGSManager().GetAchievement(row->IdGoogleAchi);
        if (achievement && !achievement->isUnlocked) return SubmitGGAchievement(row->IdGoogleAchi, step);
    }
}

void ZAchievementManager::CheckAndSubmitAllAchievementComplete() {
    if (!ZSystem::instance()->isNetworkAvailable()) return;
    const Row<ConfigAchievement> table = ConfigManager::instance()->configAchievement();
    for (const int id : Profile().listAchievedId) {
        const Row<AchievementRecord> row = table->GetAchievement(id);
        if (row && !row->IdGoogleAchi.empty() && GameCenterMng::GetAchievementProgress(row->IdGoogleAchi) < 100)
            SubmitGGAchievement(row->IdGoogleAchi, 0);
    }
}

void ZAchievementManager::UnlockOldRankAchievement(const std::string& achievementId) {
    constexpr int AllSteps = 100;
    if (GameCenterMng::GetAchievementProgress(achievementId) < 100) SubmitGGAchievement(achievementId, AllSteps);
}

void ZAchievementManager::ReportOnce(std::string_view mark, std::string_view setting) {
    if (std::ranges::count(alreadyUnlockAchievement, mark) > 0) return;
    alreadyUnlockAchievement.emplace_back(mark);
    SubmitGGAchievement(Settings::Get(setting), 0);
}

void ZAchievementManager::MoneyChangeMonitor(int gameMoney) {
    if (gameMoney > CashOfMillionaire) ReportOnce("cash_millionaire", "millionaireAchievement");
}

void ZAchievementManager::UpgradeGunMaxMonitor() { ReportOnce("gunmaster", "gunMasterAchievement"); }

void ZAchievementManager::LevelUpMonitor() {
    if (ZSystem::instance()->level() == RankOfVeteran) ReportOnce("nothingcanstopme", "veteranAchievement");
}

void ZAchievementManager::BuyShotGunMonitor(NewGunType gunType) {
    if (gunType == NewGunType::ShotGun) ReportOnce("anothertoy", "shotgunAchievement");
}

void ZAchievementManager::ReportAchievementCompleteRegion(int region) { ReportRegion("regionAchievement", region); }

void ZAchievementManager::ReportAchievementGunCollector(int region) { ReportRegion("collectorAchievement", region); }

}  // namespace game
