/*
 * Takes the chosen mission from the tap on start to the battle. StartMission checks energy and
 * requirements and may hand over to an intro screen; StartMissionOk and StartMissionOk_PVP then
 * make sure that the guns are loaded. If a gun is missing, FetchGun requests it and a routine
 * waits, then calls the same start method again, so those methods must bear being run more than
 * once. LaunchMission comes last and is where energy is paid.
 */
#include "engine/core/Clock.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/DailyMissionIntro.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/SpecOpsIntro.hpp"
#include "game/map/region/TextIds.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/seasons/pvp/PVPInfo.hpp"
#include "game/seasons/pvp/PvPLoadout.hpp"
#include "game/seasons/pvp/TextIds.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"

namespace game {
namespace {

constexpr int SecondsUntilNextTrial = 86400;
constexpr double LongestGunWaitSeconds = 60;

void SayGunIsMissing() { ShowOkBox(ZUtil::GetString(TextId::GunDownloadFailed)); }

}  // namespace

void RegionMap::StartMission() {
    if (RegionManager::IsBattleOnItsWay() || !HasMissionToPlay()) return;
    hasPlayerChosen = true;
    EquipFirstGun();
    const RegionMissionType type = GetCurMissionType();
    const int mission = GetCurMissionId();
    const Ref<GuiManager> gui = GuiManager::instance();
    if (type == RegionMissionType::PvP) return StartMissionOk_PVP();

    // Energy is only compared here and is taken in LaunchMission, so a start that fails on the way
    // costs nothing.
    if (!ZSystem::instance()->IsAPEnough(ShownRegion().GetMissionEnergy(mission, type), ActionPointType::MAIN))
        return SellingAPBox::instance()->Show(SellingAPType::OFFLINE);
    if (!CheckRequirementForStartBattle()) return ShowRequireWarning();
    // The intro belongs to the next mission to win: with the counter at 4, mission 4 gets it,
    // while replaying mission 3 goes straight on.
    if (type == RegionMissionType::Special && mission == ShownRegion().storeData().curspecialmission)
        return gui->specOpsIntro()->ShowIntroSpecOps(GetCurRegionId(), mission);
    if (type == RegionMissionType::Trial) return gui->dailyMissionIntro()->Show(GetCurRegionId());
    StartMissionOk(true);
}

void RegionMap::StartMissionOk(bool needToPushNotificationDailyMission) {
    // Asked again because the wait for a gun can lie between the tap and this call, and the page
    // or the battle state may have changed.
    if (RegionManager::IsBattleOnItsWay() || !HasMissionToPlay()) return;
    // The call after a gun download passes false, so the notification is not scheduled a second
    // time.
    if (needToPushNotificationDailyMission && GetCurMissionType() == RegionMissionType::Trial)
        ZSystem::instance()->notificationManager->PushNotificationDailyMission(SecondsUntilNextTrial);

    const Row<ItemConfig> gun = GunOfMission();
    if (gun && FindGunModel(*gun))
        LaunchMission();
    else if (gun && CanFetchGun(*gun))
        FetchGun(*gun);
    else
        SayGunIsMissing();
    ZSystem::instance()->adsManager->isStartBattle = true;
}

/// The PvP screen, not this map, takes the energy for a fight.
void RegionMap::StartMissionOk_PVP() {
    ZSystem::instance()->adsManager->isStartBattle = true;
    // Fetches one gun at a time. If both are missing, the shotgun is requested and the method
    // returns; the next run passes the shotgun and requests the rifle; the third finds both and
    // looks for an opponent.
    for (const int slot : {ShotgunSlot, RifleSlot}) {
        const Row<ItemConfig> gun = PvPGunRow(slot);
        if (!gun) return ShowOkBox(ZUtil::GetString(TextId::BothGunsNeeded));
        if (FindGunModel(*gun)) continue;
        return CanFetchGun(*gun) ? FetchGun(*gun) : SayGunIsMissing();
    }
    contentPVPInfo->Get<PVPInfo>()->MatchingPlayer();
}

/// None when the player's hands are empty.
Row<ItemConfig> RegionMap::GunOfMission() const {
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    // A trial is played with a gun of its own, whatever the player has equipped.
    if (GetCurMissionType() == RegionMissionType::Trial)
        return guns->GetConfigByID(GunTrainManager::GetCurTrialGunId());
    return guns->GetConfigByID(GunInSlot(FirstSlot));
}

void RegionMap::LaunchMission() {
    ZSystem& hub = *ZSystem::instance();
    const RegionMissionType type = GetCurMissionType();
    const int mission = GetCurMissionId();
    hub.regionManager().StartMission(mission, type);
    hub.PayForBattle(ShownRegion().GetMissionEnergy(mission, type), ActionPointType::MAIN);

    // The farm counter grows past the number of missions, so it tells farm rounds apart where the
    // mission number would repeat.
    const int played = type == RegionMissionType::Farm ? ShownRegion().storeData().curfarmmission : mission;
    TrackingManager::LogStartMission(NameOf(type), played, mission, TrackingManager::LogDashboard::ALL);
}

void RegionMap::FetchGun(const ItemConfig& gun) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const auto ends = [this](bool* isDone, bool isOK) {
        return On(this, [this, isDone, isOK] {
            *isDone = true;
            // A failure sticks: if the image fails and the animation data then arrives, false &&
            // true stays false.
            downloadGunOK = downloadGunOK && isOK;
        });
    };
    waitingPopup->SetOn(true);
    // All flags are set before the requests go out, so that an answer is never overwritten,
    // however soon it comes. A cached image counts as done at once.
    downloadGunOK = true;
    downloadGunTextureDone = ZSystem::IsGunImageInCache(gun.picName);
    downloadGunAnimDataDone = false;
    if (!downloadGunTextureDone) {
        hub->RequestDownloadGunImageFromCDN(gun.picName, ends(&downloadGunTextureDone, true),
                                            ends(&downloadGunTextureDone, false));
    }
    hub->RequestDownloadGunAnimDataFromCDN(gun.animName, ends(&downloadGunAnimDataDone, true),
                                           ends(&downloadGunAnimDataDone, false));
    Run(StartMiisionOK_WaitingDownloadOK());
}

Routine RegionMap::StartMiisionOK_WaitingDownloadOK() {
    // Settled means answered, whether well or badly; downloadGunOK holds the outcome. Running past
    // the deadline is treated like a failure.
    const auto isSettled = [this] { return downloadGunTextureDone && downloadGunAnimDataDone; };
    const double deadline = Clock::RealTime() + LongestGunWaitSeconds;
    while (!isSettled() && Clock::RealTime() < deadline) co_await NextFrame();

    waitingPopup->SetOn(false);
    if (!isSettled() || !downloadGunOK)
        SayGunIsMissing();
    else if (GetCurMissionType() == RegionMissionType::PvP)
        StartMissionOk_PVP();
    else
        StartMissionOk(false);
}

}  // namespace game
