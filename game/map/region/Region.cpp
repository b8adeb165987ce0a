#include "game/map/region/Region.hpp"

#include <algorithm>

#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/SpecOpsIntro.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/shop/guns/FullyUpgradeGun.hpp"
#include "game/tutorial/UnlockManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"

namespace game {
namespace {

RegionManager& Campaign() { return ZSystem::instance()->regionManager(); }

/// In the last region, its own guns count as ahead.
bool IsAheadOfPlayer(int gunId) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    return gun && (Campaign().curActiveRegion < gun->levelUnlock || gun->levelUnlock == Campaign().MaxRegion());
}

/// A player who wins all main missions of the first region before its last special op gets the first rifle maxed.
bool EarnsFreeFullUpgrade(const RegionStoreData& progress) {
    constexpr int MainMissionsToWin = 30, LastSpecialMission = 5;
    if (progress.region != 1 || progress.curmainmisson != MainMissionsToWin + 1) return false;
    const Row<InfoGun> rifle = Profile().GetInfoGunById(GunInfos::MP5);
    return progress.curspecialmission <= LastSpecialMission && rifle && !rifle->IsFullUpgrade();
}

/// Given with the win, not by the popup that tells of it: the player may quit before that has its turn.
void GiveFreeFullUpgrade() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.userData->upgradeDeliveryTime.Has(GunInfos::MP5)) {
        hub.userData->upgradeDeliveryTime.Remove(GunInfos::MP5);
        hub.CallGunUpgradesArrived();
    }
    hub.userData->GetInfoGunById(GunInfos::MP5)->FullUpgrade();

    const auto tell = [] {
        GuiManager::instance()->fullUpgradeGunIntro()->Show();
        ZSystem::instance()->SaveGameLocal();
    };
    PopupController::Instance()->Push(Unowned(tell), POPUP_NAME::FULLUPGRADEGUN, POPUP_TYPE::CONTROLLER,
                                      DISPLAY_TYPE::REGIONMAP);
}

}  // namespace

void Region::Init(int regionid) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    regionConfig = tables->configRegion()->GetConfigById(regionid);
    if (GetRegionStatus() == RegionStatus::Lock) return;

    const Row<ConfigRegionMission> missions = tables->configRegionMission();
    listMainMission = missions->GetConfigByRegion(regionid, RegionMissionType::Main);
    listSpecialMission = missions->GetConfigByRegion(regionid, RegionMissionType::Special);
    listFarmMission = missions->GetConfigByRegion(regionid, RegionMissionType::Farm);
    if (RegionManager::FindProgress(regionid)) progressRegionId = regionid;
}

int Region::RegionId() const { return regionConfig->Id; }

const std::string& Region::GetRegionName() const { return regionConfig->RegionName; }

int Region::GetLoopFarmMission() const { return regionConfig->LoopFarmMission; }

RegionStatus Region::GetRegionStatus() const {
    const int active = Campaign().curActiveRegion;
    return RegionId() < active ? RegionStatus::Done : RegionId() == active ? RegionStatus::Active : RegionStatus::Lock;
}

bool Region::CanNextRegion() const { return RegionId() < Campaign().MaxRegion(); }

RegionStoreData& Region::storeData() const { return RegionManager::ProgressOf(progressRegionId); }

const std::vector<Row<RegionMissionConfig>>& Region::ListOf(RegionMissionType type) const {
    if (type == RegionMissionType::Farm) return listFarmMission;
    return type == RegionMissionType::Special ? listSpecialMission : listMainMission;
}

int Region::GetMaxMission(RegionMissionType type) const { return static_cast<int>(ListOf(type).size()); }

int Region::GetCurPassedMission(RegionMissionType type) const { return storeData().CounterOf(type); }

int Region::GetCurActiveMission(RegionMissionType type) const {
    if (type == RegionMissionType::Trial) return GetCurDailyMissionId();
    const int count = GetMaxMission(type);
    if (type == RegionMissionType::Farm && storeData().curfarmmission > count)
        return Random::Shared().Between(std::clamp(GetLoopFarmMission(), 1, std::max(count, 1)), count);

    const int next = GetCurPassedMission(type);
    return std::min(next > 0 ? next : storeData().curmainmisson, count);
}

void Region::ReplaceOutdatedTrial() {
    const int gunId = GunTrainManager::GetCurTrialGunId();
    if (gunId == 0 || IsAheadOfPlayer(gunId)) return;
    const int nextGunId = GunTrainManager::GetTrialGunPosible();
    if (nextGunId != GunTrainManager::NoGun) GunTrainManager::CreateRegionDailyMission(nextGunId);
}

bool Region::CanNextMission(int missionid, RegionMissionType type) const {
    return type != RegionMissionType::Farm && type != RegionMissionType::Trial && missionid < GetCurActiveMission(type);
}

int Region::GetCurDailyMissionId() const {
    const Row<RegionMissionConfig> trial = TrialRowIn(RegionId());
    return trial ? trial->Id : NoTrial;
}

bool Region::HasMission(RegionMissionType type) const {
    return type != RegionMissionType::Trial || GetCurDailyMissionId() != NoTrial;
}

bool Region::MayEnterLatest(RegionMissionType type) const {
    const std::vector<BattleRequirement> asked = GetRequirement(GetCurActiveMission(type), type);
    return std::ranges::count(asked, BattleRequirementStatus::Retricted, &BattleRequirement::status) == 0;
}

RegionMissionType Region::GetPossibleMissionType() const {
    constexpr std::pair<RegionMissionType, UNLOCKINDEX> missionOrderMap[] = {
        {RegionMissionType::Special, UNLOCKINDEX::RG_SPEC_OPS},
        {RegionMissionType::Main, UNLOCKINDEX::RG_MAIN_MISSION},
        {RegionMissionType::Farm, UNLOCKINDEX::RG_FARM_MISSION},
    };
    // The one kind that is left comes up whatever it asks of the gun: its panel then says what to improve.
    const bool isMainWon = IsWonOut(RegionMissionType::Main), isSpecialWon = IsWonOut(RegionMissionType::Special);
    if (isMainWon != isSpecialWon) return isMainWon ? RegionMissionType::Special : RegionMissionType::Main;

    // Before the tutorial has come to special ops, their icon does not show.
    const bool isTaught = !UnlockManager::instance() || UnlockManager::IsUnlocked(UNLOCKINDEX::RG_SPEC_OPS);
    for (const auto& [type, bit] : missionOrderMap)
        if ((isTaught || UnlockManager::IsUnlocked(bit)) && MayEnterLatest(type)) return type;
    return isTaught ? RegionMissionType::Special : RegionMissionType::Main;
}

void Region::FinishCurMission() {
    ZSystem& hub = *ZSystem::instance();
    switch (std::exchange(curMissionType, RegionMissionType::Main)) {
    case RegionMissionType::Main: FinishMainMission(); break;
    case RegionMissionType::Special: FinishSpecialMission(); break;
    case RegionMissionType::Farm: storeData().curfarmmission = Add(storeData().curfarmmission, 1); break;
    case RegionMissionType::Trial: hub.SaleOffTrialGunId = std::exchange(hub.userData->MissionTrialId, 0); break;
    default: return;
    }
    hub.MarkChanged();
}

void Region::FinishMainMission() {
    RegionStoreData& progress = storeData();
    if (curMissionId != progress.curmainmisson) return;
    ++progress.curmainmisson;
    if (EarnsFreeFullUpgrade(progress)) GiveFreeFullUpgrade();
}

void Region::FinishSpecialMission() {
    RegionStoreData& progress = storeData();
    if (curMissionId != progress.curspecialmission) return;
    ++progress.curspecialmission;
    if (progress.curspecialmission > GetMaxMission(RegionMissionType::Special) && !progress.done) {
        progress.done = true;
        if (const Ref<ZAchievementManager> achievements = ZSystem::instance()->achievementManager)
            achievements->ReportAchievementCompleteRegion(Campaign().curActiveRegion);
        Campaign().UnlockNextRegion();
    }
    if (*SpecOpsIntro::hasIntroSpecOps) *SpecOpsIntro::willShowSpecOpsFinish = true;
}

}  // namespace game
