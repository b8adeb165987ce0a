#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/gear/GearManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/EventBlocks.hpp"
#include "game/services/analytics/EventParameters.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/shop/mods/ModInventory.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {
namespace {

using Tracking = TrackingManager;

constexpr int StartsPerDay = 100;
constexpr int EndsPerDay = 100;  ///< won and lost together

enum class MissionMoment { Start, Win, Loss };

bool IsMissionOf(std::string_view type) { return *Tracking::missionType == type; }

ValueMap GunsOfMission() {
    const UserData& profile = Profile();
    const bool isPvP = IsMissionOf("PvP");
    return Parameters({
        GunBlock(isPvP ? GunInSlot(profile.equipedPVPItems, 0) : GunInFirstSlot()),
        GunBlock(isPvP ? GunInSlot(profile.equipedPVPItems, 1) : NoGun, "2"),
    });
}

std::optional<ModInventory> DroneOfMission(MissionMoment moment) {
    const ModManager& mods = ModManager::Instance();
    if (moment != MissionMoment::Start) return mods.GetDroneUsingInBattle();
    return IsMissionOf("WorldOps") ? mods.GetDroneInWOpsBattle() : mods.GetDroneInNormalBattle();
}

ValueMap DroneAndModsBlock(MissionMoment moment) {
    const std::optional<ModInventory> drone = DroneOfMission(moment);
    const Row<ModRecord> row = drone ? ConfigManager::instance()->configMod()->GetModConfigById(drone->modID) : nullptr;
    const ModManager& mods = ModManager::Instance();
    return Parameters({
        {"droneName", row ? row->iconName : "n/a"},
        {"droneLv", row ? Whole(drone->level) : 0},
        {"modSlot1", mods.GetEquipModInfo(0)},
        {"modSlot2", mods.GetEquipModInfo(1)},
        {"modSlot3", mods.GetEquipModInfo(2)},
        {"modSlot4", mods.GetEquipModInfo(3)},
        {"modSlot5", mods.GetEquipModInfo(4)},
        {"modSlot6", mods.GetEquipModInfo(5)},
    });
}

ValueMap BoostersOfBattle() {
    using enum BoostItems;
    return BoosterBlock(
        {NoLimitBullet, NeverReload, IncreaseDamage50, IncreaseFireSpeed30, DoubleGold, DoubleFatalRate, NeverRepair});
}

/// All three events of a mission. The last column names those that have the row; without one, all do.
ValueMap MissionEvent(MissionMoment moment, std::string_view terminationReason = "") {
    ZSystem& hub = *ZSystem::instance();
    const std::string& season = PvPManager::season().curEventCode;
    const bool atStart = moment == MissionMoment::Start;
    const bool atWin = moment == MissionMoment::Win;
    const bool atLoss = moment == MissionMoment::Loss;
    return Parameters({
        {"isTutorial", ZTutorialManager::IsRunning()},
        {"region", CurrentRegionName()},
        {"missionType", *Tracking::missionType},
        {"missionID", ToText(*Tracking::missionID)},
        {"missionBaseID", ToText(*Tracking::missionBaseID)},
        {"missionName", fmt::format("{}_{}", *Tracking::missionType, *Tracking::missionID)},
        {"worldOps_ID", ToText(*Tracking::worldOpsId), atWin || atLoss},
        {"worldops_difficulty", ToText(*Tracking::worldOpsDifficult), atWin || atLoss},
        {"userLevel", hub.level()},
        {"userCash", hub.gameMoney(), atStart || atWin},
        {"userGold", hub.payMoney(), atStart || atWin},
        {"userMedal", hub.pvpMedal(), atStart || atWin},
        {"clientVersion", ClientVersion(), atStart || atWin},
        {"networkStatus", hub.getNetworkStatus(), atStart},
        {"woUserID", hub.GetUserId()},
        {"woUserAlias", PlayersAlias()},
        {"pvpScore", hub.pvpManager().GetCurPvPScore()},
        {"pvpEventCode", season.empty() ? Season::NoSeason : season},
        {"pvpBtlScore", *Tracking::pvpBattleScoreRank, atWin},
        {"pvpBtlExp", *Tracking::pvpBattleExp, atWin},
        {"pvpBtlRank", *Tracking::pvpBattleRank, atWin},
        {"pvpBtlMedals", *Tracking::pvpTotalMedals, atWin},
        {"pvpEnemyGearPointAvg", *Tracking::pvpEnemyGearPointAvg, atWin},
        {"pvpEnemyWeaponStrengthAvg", *Tracking::pvpEnemyWeaponStrengthAvg, atWin},
        {"pvpGearPoint", GearManager::Instance().GetTotalGearPoint(), atWin},
        DroneAndModsBlock(moment),
        {"reviveTimes", *Tracking::timesOfRevive, atWin},
        {BoostersOfBattle(), atWin},
        {"itemGrenade", *Tracking::timesOfUsingGrenade, atWin},
        {"itemAidkit", *Tracking::timesOfUsingAidKit, atWin},
        {GunsOfMission(), atStart || atWin},
        {"terminationReason", terminationReason, atLoss},
    });
}

}  // namespace

void DeltaDNATrackingMng::MissionStarted() {
    if (canPushLogPerDay("missionStarted", StartsPerDay))
        RecordEvent("missionStarted", MissionEvent(MissionMoment::Start));
}

void DeltaDNATrackingMng::MissionCompleted(std::string_view overrideName) {
    if (canPushLogPerDay("missionEnd", EndsPerDay)) RecordEvent(overrideName, MissionEvent(MissionMoment::Win));
}

void DeltaDNATrackingMng::MissionFailed(std::string_view terminationReason) {
    if (canPushLogPerDay("missionEnd", EndsPerDay))
        RecordEvent(terminationReason == "QUIT" ? "missionAbandoned" : "missionFailed",
                    MissionEvent(MissionMoment::Loss, terminationReason));
}

}  // namespace game
