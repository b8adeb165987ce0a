#include "game/seasons/SeasonScreen.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/TextIds.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/seasons/tiers/PersonalTierRankingUI.hpp"
#include "game/seasons/tiers/TierRankingRewardPopup.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ScreenLayout.hpp"
#include "game/ui/SwitchButton.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

bool IsPvP(const SeasonScreen& screen) { return screen.Kind() == RegionMissionType::PvP; }

SubMapState StateOf(const SeasonScreen& screen) {
    return IsPvP(screen) ? SubMapState::MAP_STATE_PVP : SubMapState::MAP_STATE_WORLDOPS;
}

SellingAPType EnergyOf(const SeasonScreen& screen) {
    return IsPvP(screen) ? SellingAPType::PVP : SellingAPType::WORLDOPS;
}

void SayGunIsMissing() { ShowOkBox(ZUtil::GetString(TextId::GunDownloadFailed)); }

}  // namespace

void SeasonScreen::Describe(ClassList<SeasonScreen>& it) {
    FIELDS(globalRanking, personlTierRanking, tierRankingRewardPopup, tabButtons, tabIcons, tabNames, tabContent,
           btnBack, goWaiting);
    METHODS(Hide);
}

// ---- Opening and closing

void SeasonScreen::OnCreate() {
    if (GuiManager::instance()->manualScale->isIphoneX) MoveClearOfNotch(*btnBack);
}

void SeasonScreen::Open(int tab) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() != StateOf(*this)) saveSubState = hub->subMapState();
    hub->SetSubMapState(StateOf(*this));
    ControlMap2D::instance()->ActiveAPBar(EnergyOf(*this));
    if (tab < std::ssize(tabContent)) curTabIndex = tab;
    GuiManager::instance()->ShowShow(Object());
}

void SeasonScreen::Hide() {
    if (!IsActive()) return;
    ZSystem::instance()->SetSubMapState(saveSubState);
    ControlMap2D::instance()->ActiveAPBar(SellingAPType::OFFLINE);
    const Ref<GuiManager> gui = GuiManager::instance();
    // The offer of this season's energy is still there when the season ends behind it.
    if (gui->IsScreenActive(ScreenId::sellingAPBox)) gui->sellingAPBox()->Hide();
    gui->HideHide(Object());
}

void SeasonScreen::RefreshShortly() {
    if (IsActive()) Run(WaitAWhileForEnable());
}

Routine SeasonScreen::WaitAWhileForEnable() {
    if (const Ref<RegionMap> regionMap = RegionMap::instance()) regionMap->waitingPopup->SetOn(false);
    CloseOverlays();
    tierRankingRewardPopup->Object().SetOn(false);
    HideIconWaiting();
    Fill();
    co_await Seconds(0.1f);
    if (!RegionManager::IsBattleOnItsWay()) Refresh();  // what it queues would come up over the battle
}

void SeasonScreen::OnFrame() {
    if (Season::Of(Kind()).RemainingTimeInSeconds() <= 0) Hide();
    if (timeoutWaitingIcon == -1 || timeoutWaitingIcon > Clock::GameTime()) return;
    HideIconWaiting();
    timeoutWaitingIcon = -1;
}

void SeasonScreen::RequestCloseWithDelay(float delayTime, bool needToCloseRegionMap) {
    if (IsActive()) Run(CloseWithDelay(delayTime, needToCloseRegionMap));
}

Routine SeasonScreen::CloseWithDelay(float delayTime, bool needToCloseRegionMap) {
    co_await RegionMap::WaitOnMap(delayTime);
    Hide();
    if (const Ref<RegionMap> regionMap = RegionMap::instance(); regionMap && needToCloseRegionMap)
        regionMap->RequestCloseWithDelay(0);
}

// ---- Tabs

void SeasonScreen::SetTab(int tab, bool forceSet) {
    constexpr Colour Chosen{1, 1, 1, 1}, Other{127 / 255.f, 127 / 255.f, 127 / 255.f, 1};
    if (tab == curTabIndex && !forceSet) return;
    curTabIndex = tab;
    for (std::size_t i = 0; i < tabContent.size(); ++i) {
        const bool isOpen = static_cast<int>(i) == tab;
        SwitchButton(*tabButtons.at(i), !isOpen);
        tabIcons.at(i)->SetColour(isOpen ? Chosen : Other);
        tabNames.at(i)->SetColour(isOpen ? Chosen : Other);
        tabContent[i]->SetOn(isOpen);
    }
    if (!personlTierRanking->IsActive()) return;
    personlTierRanking->Init(Kind());
    personlTierRanking->UpdateCurTierInfo();
}

void SeasonScreen::Refresh() {
    Fill();
    tierRankingRewardPopup->CheckHaveNewTierReach(Kind());
}

// ---- Beginning a battle

bool SeasonScreen::HasEnergy() const {
    const ZSystem& hub = *ZSystem::instance();
    const std::optional<ActionPoint>& pool = IsPvP(*this) ? hub.pvpAp : hub.worldOpsAp;
    return pool && pool->curAP >= 1;
}

void SeasonScreen::FetchGun(const ItemConfig& gun, Handler<> whenThere) {
    if (!CanFetchGun(gun)) return SayGunIsMissing();
    ShowIconWaiting();
    gunDownload = std::make_unique<GunInfoDowloading>();
    gunDownload->gunId = gun.idItem;
    gunDownload->StartDownload();
    StopRoutines("OnPlayOk_WaitingDownloadOK");
    Run(OnPlayOk_WaitingDownloadOK(std::move(whenThere)));
}

Routine SeasonScreen::OnPlayOk_WaitingDownloadOK(Handler<> whenThere) {
    co_await Until([this] { return gunDownload->IsFinished(); });
    HideIconWaiting();
    if (gunDownload->IsDownloadOK())
        whenThere();
    else
        SayGunIsMissing();
}

void SeasonScreen::SpendEnergy() {
    if (RegionManager::IsBattleOnItsWay()) return;
    ShowIconWaiting();
    SeasonServerController::Of(Kind()).DecreaseAP(1);
}

void SeasonScreen::NotEnoughEnergyRequestBuyPopup(bool requestAskServer) {
    if (requestAskServer) return SeasonServerController::Of(Kind()).AskingCrtAP(ReasonToAskingWOAP::ASK_TO_BUY);
    HideIconWaiting();
    SellingAPBox::instance()->Show(EnergyOf(*this));
}

void SeasonScreen::FollowScore() {
    if (IsActive()) Refresh();
}

void SeasonScreen::FaildConnectionToPlay() {
    SeasonServerController::Of(Kind()).LetSpendAgain();
    HideIconWaiting();
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Warning!", ZUtil::GetString(TextId::NeedsServerConnection),
                                  ZMessageBox::Closing());
}

void SeasonScreen::ShowIconWaiting() {
    if (!goWaiting) return;
    goWaiting->SetOn(true);
    timeoutWaitingIcon = Clock::GameTime() + TIMEOUT_WAITING_ICON;
}

void SeasonScreen::HideIconWaiting() {
    if (goWaiting) goWaiting->SetOn(false);
}

}  // namespace game
