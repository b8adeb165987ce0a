#include "game/map/region/RegionMap.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMapController.hpp"
#include "game/map/region/SpecOpsIntro.hpp"
#include "game/missions/requirements/BattleRequireWarning.hpp"
#include "game/offers/PopupEquipDrone.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/seasons/ranking/GlobalRewardPopup.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/ads/GuiWatchVideo.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/UnlockItemUI.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {
namespace {

/// Also that of a season's screen, which opens over the region map alone.
bool IsOnRegionMap(SubMapState state) {
    using enum SubMapState;
    return state == MAP_STATE_REGION || state == MAP_STATE_WORLDOPS || state == MAP_STATE_PVP;
}

}  // namespace

void RegionMap::Describe(ClassList<RegionMap>& it) {
    FIELDS(waitingPopup, battleRequireWarning, regionBG, regionBG_Mini, regionBefore, regionBeforeName,
           regionWaitingIcon, regionName, regionHint, btnPrevRegion, btnNextRegion, lockIcon, lockText, iconList,
           tempMapIcon, btncheat_unlockallregion, btnPromoPack, btnPromoPack_Timer);
    FIELDS(infoPanel, lockPanel, completepanel, contentInfo, contentPVPInfo, missionNumber, missionDescription,
           missionAP, missionCompleteText, lbMissionType, missionCompleteObj, startBtn, btnLeft, btnRight,
           btnPrevMission, btnNextMission, rewardList, requiredList, tempRewardItem, tempRequiredItem,
           requiredScrollview, noRequirementText, grenadeNumber, aidKitNumber, droneSlot, DroneIcon,
           specialBulletNumber, popupEquipDrone);
    FIELDS(PlayableGroup, CDNRequestDownloadGroup, CDNDownloadingGroup, desRequestDownloadScene, downloadingTitle,
           downloadingDes, downloadingBar, downloadingProcessNumber, downloadingFakeDes);
    FIELDS(worldOpsRewardPopup, pvpRewardPopup, popupRegisterWO, inputAliasNameWO, lblAliasNameRequestNotice);
    FIELDS(rm_BtnBack, rm_regionNavigater, rm_iconList, rm_infoPanel, rm_infoPanel_BG, rm_lockPanel, rm_lockPanel_BG);
    METHODS(Hide, PrevRegion, NextRegion, PrevMission, NextMission, StartMission, DownloadCDNClick, BuyMoreItem,
            BuyMoreGreItem, BuyMoreAidItem, MoreDroneClick, CheatCleanRegionClick, PromoPack_OnClick,
            ClosePopupRegisterWO, DoRegisterWO, ShowPVPInfo);
}

Ref<RegionMap> RegionMap::instance() {
    const Ref<GuiManager> gui = GuiManager::instance();
    return gui ? gui->guiRegionMapController->regionMap : nullptr;
}

Region& RegionMap::ShownRegion() { return *ZSystem::instance()->regionManager().curRegion; }

void RegionMap::ResetAllStaticMembers() {
    *curRegionId = LatestRegion;
    *needToOpenWorldOps = *needToOpenPvP = isWatingToGetReward() = isWatingToGetReward_PvP() = false;
}

void RegionMap::Init() {
    ZSystem& hub = *ZSystem::instance();
    hub.AidKitCountChange.AddSingle(this, &RegionMap::UpdateItemNumber);
    hub.GrenadesCountChange.AddSingle(this, &RegionMap::UpdateItemNumber);
    ManualScale& layout = *GuiManager::instance()->manualScale;
    if (layout.isIphoneX) MoveClearOfNotch(*rm_BtnBack);
    layout.isScaleChanged.AddSingle(this, &RegionMap::FitToScreen);
    FitToScreen();
}

void RegionMap::FitToScreen() {
    wideLayout.Restore({rm_BtnBack, rm_regionNavigater, rm_iconList, rm_infoPanel, rm_lockPanel, rm_infoPanel_BG,
                        rm_lockPanel_BG, completepanel});
    if (!GuiManager::instance()->manualScale->isScale) return;

    ManualScale::SetUpButton(rm_BtnBack, 0.8f, 29, 281);
    ManualScale::SetUpButton(rm_regionNavigater, 0.95f, 195, -260);
    ManualScale::SetUpButton(rm_iconList, 0.8f, -25, 0);
    for (const Ref<SceneObject> panel : {rm_infoPanel, rm_lockPanel}) ManualScale::SetUpButton(panel, 0.8f, -150, 0);
    for (const Ref<SceneObject> ground : {rm_infoPanel_BG, rm_lockPanel_BG}) ground->SetLocalScale(Vec3(1, 1.25f, 1));
    completepanel->SetLocalScale(0.85f);
}

void RegionMap::Show() {
    constexpr float SecondsBeforeAd = 2;
    ZSystem& hub = *ZSystem::instance();
    if (!Object().IsActive()) {
        // A screen above the open map may show it again; hiding must still lead back to the world map.
        if (!IsOnRegionMap(hub.subMapState())) saveSubState = hub.subMapState();
        if (IsRegionLock()) *curRegionId = LatestRegion;
        hasPlayerChosen = false;
        *Season::hasIntroduced = false;
    }
    hub.SetSubMapState(SubMapState::MAP_STATE_REGION);
    GuiManager::instance()->ShowShow(Object());

    const bool hasNews = ShowNewsOfLastBattle();
    ReopenSeasonScreen();
    CheckingSaleoffBoostItem4IncompleBattle();
    ProcessRecommendGun();
    CheckGunTrialSaleOff();
    WorldOpsServerController::CatchUp();
    CheckWorldOpsRewards();
    CheckPvPRewards();
    if (hasNews || !hub.adsManager->RequestShowStaticInterstitialBannerAds(SecondsBeforeAd))
        GuiManager::instance()->guiWatchVideo->Show();
}

/// Answers whether there was any: no ad comes on top of it.
bool RegionMap::ShowNewsOfLastBattle() {
    ZSystem& hub = *ZSystem::instance();
    const bool hasWonSpecOps = *SpecOpsIntro::willShowSpecOpsFinish;
    const bool hasRankedUp = std::exchange(hub.requestShowLevelUpUI, false);
    const bool asksForRating = std::exchange(hub.isShowRate, false);
    if (hasWonSpecOps) GuiManager::instance()->specOpsIntro()->ShowIntroSpecOpsFinish();
    if (hasRankedUp) GuiManager::instance()->unlockItemUI()->CallShow();
    if (asksForRating) hub.ShowRatingGame();
    return hasWonSpecOps || hasRankedUp || asksForRating;
}

void RegionMap::OnEnable() {
    EndSlide();
    if (std::exchange(*doNotUpdateWhenEnable, false)) return;

    const Ref<TutorialManager> tutorial = TutorialManager::instance();
    if (tutorial) tutorial->EndStoryLeftBehind();
    ChangeRegion(GetCurRegionId(), true);
    UpdateItemNumber();
    UpdateDroneUsingStatus();
    droneSlot->SetOn(RegionManager::IsWorldOpsUnlock());
    popupEquipDrone->Object().SetOn(false);
    battleRequireWarning->Object().SetOn(false);
    waitingPopup->SetOn(false);
    if (tutorial) tutorial->OnShowRegion.Raise();
}

void RegionMap::OnFrame() {
    UpdateDownloading();
    UpdateWorldOpsStatus();
    UpdatePvPStatus();
    UpdatePromoPackTimer();
}

void RegionMap::Hide() {
    const Ref<GuiManager> gui = GuiManager::instance();
    ZSystem::instance()->SetSubMapState(saveSubState);
    gui->bigMap->CheckShowingDailyRewardAuto();
    gui->HideHide(Object());
}

void RegionMap::RequestCloseWithDelay(float delayTime) {
    if (Object().IsActive()) closing = Run(CloseWithDelay(delayTime));
}

Routine RegionMap::CloseWithDelay(float delayTime) {
    co_await WaitOnMap(delayTime);
    Hide();
}

Routine RegionMap::WaitOnMap(float seconds) {
    const double end = Clock::GameTime() + seconds;
    const int mapScene = Scenes::CurrentIndex();
    do co_await NextFrame();
    while (Clock::GameTime() < end && Scenes::CurrentIndex() == mapScene);
}

}  // namespace game
