#include "game/map/region/RegionManager.hpp"

#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/hub/OwnedBoosts.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/StartBattleNotification.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/BattleStartCounters.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/services/ads/GuiWatchVideo.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

std::deque<RegionStoreData>& AllProgress() { return Profile().regionStoreDatas; }

/// The screens stay for a moment, until the loading screen covers them.
void CloseMapScreensSoon(RegionMissionType type) {
    constexpr float SecondsUntilMapCloses = 2, SecondsUntilDialogsClose = 3;
    if (type == RegionMissionType::PvP) {
        *RegionMap::needToOpenPvP = true;
        GuiManager::instance()->pvpUI()->RequestCloseWithDelay(SecondsUntilMapCloses, true);
    } else if (type == RegionMissionType::WorldOps) {
        *RegionMap::needToOpenWorldOps = true;
        GuiManager::instance()->worldOps()->RequestCloseWithDelay(SecondsUntilMapCloses, true);
    }
    if (const Ref<RegionMap> map = RegionMap::instance()) map->RequestCloseWithDelay(SecondsUntilMapCloses);
    GuiManager::instance()->HideAllWithDelay(SecondsUntilDialogsClose);
}

void MarkAllMissionsWon(RegionStoreData& progress) {
    const auto pastTheLast = [&](RegionMissionType type) {
        const Row<ConfigRegionMission> missions = ConfigManager::instance()->configRegionMission();
        return static_cast<int>(missions->GetConfigByRegion(progress.region, type).size()) + 1;
    };
    progress.curmainmisson = pastTheLast(RegionMissionType::Main);
    progress.curspecialmission = pastTheLast(RegionMissionType::Special);
    progress.done = true;
}

}  // namespace

void RegionManager::Init() {
    if (std::exchange(isinit, true)) return;
    regionConfigs = ConfigManager::instance()->configRegion()->records;
    curActiveRegion = GetCurActiveRegion();
    ProgressOf(curActiveRegion);
    curRegion = std::make_unique<Region>();
    curRegion->Init(curActiveRegion);
}

int RegionManager::GetCurActiveRegion() const {
    std::optional<int> lowestOpen;
    int highestDone = 0;
    for (const RegionStoreData& progress : AllProgress()) {
        if (progress.done)
            highestDone = std::max(highestDone, progress.region);
        else
            lowestOpen = std::min(lowestOpen.value_or(progress.region), progress.region);
    }
    // A profile may come from a build with more regions than this one has.
    return std::clamp(lowestOpen.value_or(Add(highestDone, 1)), 1, std::max(MaxRegion(), 1));
}

void RegionManager::UnlockNextRegion() {
    if (!curRegion->CanNextRegion()) return;
    curRegion->storeData().done = true;
    curActiveRegion = std::min(curActiveRegion + 1, MaxRegion());
    if (FindProgress(curActiveRegion)) return;
    ProgressOf(curActiveRegion);
    curRegion->Init(curActiveRegion);
}

void RegionManager::SetRegion(int regionId) {
    if (regionId >= 1 && regionId <= MaxRegion()) curRegion->Init(regionId);
}

bool RegionManager::is_new_mission(int missionid, RegionMissionType type) const {
    const int next = curRegion->GetCurPassedMission(type);
    return type == RegionMissionType::Trial || (next > 0 && missionid >= next);
}

bool RegionManager::IsRequirementPassWarning(int missionid, RegionMissionType type, int gunid) const {
    return std::ranges::all_of(curRegion->GetRequirement(missionid, type, gunid), &BattleRequirement::IsPassed);
}

void RegionManager::StartMission(int missionid, RegionMissionType type) {
    constexpr int MissionThatBringsTheStarterPack = 5;
    ZSystem& hub = *ZSystem::instance();
    const bool isOfSeason = type == RegionMissionType::WorldOps || type == RegionMissionType::PvP;
    // First, so that a mission without a row leaves the map as it is.
    const int battleId = isOfSeason ? missionid : curRegion->GetBattleId(missionid, type);
    CloseMapScreensSoon(type);

    curRegion->curMissionType = last_battle_type = type;
    curRegion->curMissionId = last_battle_id = missionid;
    is_mission_replayed = !is_new_mission(missionid, type);
    last_region = curActiveRegion;
    hub.missiontype = MissionType::RegionMission;
    hub.curRegionBattleId = battleId;
    hub.Get<StartBattleNotification>()->ShowMe();

    UseOwnedBoosts(hub, isOfSeason ? OwnedBoosts::ArmourOnly : OwnedBoosts::All);
    CountBattleStartForDailyQuests();
    GuiManager::instance()->guiWatchVideo->SetBattle();
    hub.userData->isPlayedSpecOps1 = type == RegionMissionType::Special;
    if (type == RegionMissionType::Main && missionid >= MissionThatBringsTheStarterPack)
        hub.userData->isPlayedMainMission5 = true;
    hub.isHoldPauseButton = false;
    TrackingManager::ResetTrackingVariable();
}

bool RegionManager::IsBattleOnItsWay() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->gameCurState() == GameState::GAME_STATE_LOADING_SENCE ||
           hub->gameNextState == GameState::GAME_STATE_LOADING_SENCE;
}

Row<RegionStoreData> RegionManager::FindProgress(int region) {
    const auto found = std::ranges::find(AllProgress(), region, &RegionStoreData::region);
    return found == AllProgress().end() ? nullptr : &*found;
}

RegionStoreData& RegionManager::ProgressOf(int region) {
    const Row<RegionStoreData> found = FindProgress(region);
    return found ? *found : AllProgress().emplace_back(RegionStoreData{region});
}

int RegionManager::GetCurProgress(int region, RegionMissionType type) {
    const Row<RegionStoreData> progress = FindProgress(region);
    return progress ? progress->CounterOf(type) : 0;
}

bool RegionManager::IsWorldOpsUnlock() {
    const int mission = GetCurProgress(ZDefine::REGION_UNLOCK_WORLD_QUESTS, RegionMissionType::Main);
    return mission > ZDefine::MISSION_UNLOCK_WORLD_QUESTS || TutorialManager::IsEndTutorialSpecOps();
}

void RegionManager::UnlockAllRegion() {
    AllProgress().clear();
    for (const Row<RegionConfig> region : regionConfigs) MarkAllMissionsWon(ProgressOf(region->Id));
    curActiveRegion = MaxRegion();
}

void RegionManager::CheatCleanCurRegion() {
    MarkAllMissionsWon(curRegion->storeData());
    UnlockNextRegion();
}

}  // namespace game
