#include <algorithm>

#include "engine/core/Clock.hpp"
#include "game/events/EventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/hub/TextIds.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/missions/panel/ControlMission.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/cloud/CloudPrompts.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/online/cloud/Leaderboards.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/event_screens/EventIconOnMapController.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/seasons/arena/ArenaBattle.hpp"
#include "game/seasons/badges/PvPRankInfo.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/offerwalls/FyberManager.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr float SecondsBeforeRecommend = 1.5f;

// The steps at which the first tutorial, or its second track, leads the player to a button.
constexpr int StepsToShop[] = {12, 35};
constexpr int SecondTrackStepToShop = 3;
constexpr int StepToSpinner = 29;

bool IsFreeOfTutorials() { return ControlMap2D::IsTapAllowed() && !ZTutorialManager::IsRunning(); }

bool IsFreeOrLedThere(bool isLedThere) { return isLedThere ? ControlMap2D::IsTapAllowed() : IsFreeOfTutorials(); }

bool IsLedToShop(const UserData& profile) {
    return std::ranges::count(StepsToShop, profile.tutorialStep) > 0 || profile.tutorialStep2 == SecondTrackStepToShop;
}

void Open(ScreenId screen, const Values& params = {}) { GuiManager::instance()->Open(screen, params); }

void OpenMissionPanel(int idMark) { ControlMap2D::controlMission()->ShowMissionInfo(idMark); }

void ShowCampaignLeaderboard() { ZSystem::instance()->gPGSManager().ShowLeaderboard(Leaderboards::Campaign()); }

void ShowVideoForGold() {
    using enum AdsManager::MEDIATION_STATE;
    const Ref<AdsManager> ads = ZSystem::instance()->adsManager;
    if (ads->Show(AdsManager::TAG_POST_WORLDMAP, AdsManager::MEDIATION_TYPE::REWARDED_VIDEO)) ads->SetState(WORLDMAP);
}

int TextOfFailedWall(int provider) {
    if (provider < 0) return TextId::NoFreeGold;
    return provider == 0 ? TextId::FirstWallFailed : TextId::SecondWallFailed;
}

}  // namespace

bool ControlMap2D::IsTapAllowed() { return Clock::FrameNumber() > *countFrameClick; }

// ---- Missions

void ControlMap2D::EnterRegion() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!*BundleUtil::droneAtlas && hub->isNetworkAvailable()) hub->StartDownloadDroneAtlasBundle();
    Open(ScreenId::guiRegionMapController);
}

void ControlMap2D::QuickPlay() {
    if (IsFreeOfTutorials()) EnterRegion();
}

void ControlMap2D::EnterTown(int region) {
    if (!IsFreeOfTutorials()) return;
    EnterRegion();
    RegionMap::instance()->ChangeRegion(region, false);
}

void ControlMap2D::StartPvP() {
    ZSystem::instance()->regionManager().StartMission(ArenaBattle, RegionMissionType::PvP);
}

void ControlMap2D::Battle(int idMark) {
    if (IsTapAllowed()) OpenMissionPanel(idMark);
}

void ControlMap2D::GotoEndlessMission() {
    ZSystem::instance()->missiontype = MissionType::Endless;
    Battle(0);
}

void ControlMap2D::GotoGunTrialMission() {
    ZSystem::instance()->missiontype = MissionType::Trial;
    Battle(0);
}

void ControlMap2D::OpenSniper() {
    if (!IsFreeOfTutorials()) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->missiontype = MissionType::Sniper;
    OpenMissionPanel(hub->userData->CurMissionSniper);
}

void ControlMap2D::OpenChallenge() {
    if (!IsFreeOfTutorials()) return;
    const auto open = [] { Open(ScreenId::guiChallengeEventController); };
    if (ZSystem::instance()->isNetworkAvailable() || ZSystem::IsLoadAllGoldenSkins()) return open();
    ShowOkBox(ZUtil::GetString(TextId::NeedsInternet), Unowned(open));
}

void ControlMap2D::OpenARPortal() {
    if (IsFreeOfTutorials()) Run(RequestCameraPermissionAndEnter());
}

Routine ControlMap2D::RequestCameraPermissionAndEnter() {
    co_await NextFrame();
    if (const Ref<SceneObject> guide = GuiManager::instance()->goNpc_AR) guide->SetOn(true);
}

void ControlMap2D::OpenARMission() {
    ZSystem::instance()->missiontype = MissionType::AR;
    battleEquip()->ShowMe();
}

void ControlMap2D::Underconstruction() {
    if (IsTapAllowed()) ZMessageBox::instance()->Show(ZMessageType::Information, "", "Mission is under construction");
}

void ControlMap2D::NoReloadTrial() { ShowOkBox(ZUtil::GetString(TextId::NoReloadTrial)); }

// ---- Quests, achievements and ranks

ControlMap2D::QuestNews ControlMap2D::CountQuestNews() {
    const ZSystem& hub = *ZSystem::instance();
    return {.mainQuests = GuiQuestEvent::NumberOfQuestComplete(),
            .dailyQuests = hub.dailyQuestManager->CountFinishedQuestButNotClaimed(),
            .eventQuests = IsEventLive() ? hub.eventQuestManager->CountFinishedQuestButNotClaimed() : 0};
}

QuestSubTab ControlMap2D::TabFor(const QuestNews& news) {
    if (news.mainQuests > 0) return QuestSubTab::Main;
    if (news.eventQuests > 0) return QuestSubTab::Event;
    return news.dailyQuests > 0 ? QuestSubTab::Daily : QuestSubTab::Main;
}

void ControlMap2D::OpenQuest() {
    if (IsFreeOfTutorials()) GuiQuestEvent::ShowQuest(TabFor(CountQuestNews()));
}

void ControlMap2D::ShowQuest2() {
    QuestNews news = CountQuestNews();
    news.dailyQuests = 0;
    GuiQuestEvent::ShowQuest(TabFor(news));
}

void ControlMap2D::ShowRecommend() {
    const bool hasDailyQuests = ZSystem::instance()->level() >= *ZDefine::MAX_DAILY_MISSION_SHOW;
    if (hasDailyQuests && *ZSystem::useNoticePanelForQuest) Run(TryShowRecommend(SecondsBeforeRecommend));
}

void ControlMap2D::OpenAchievement() {
    if (IsFreeOfTutorials()) Open(ScreenId::guiAchievementEventController);
}

void ControlMap2D::LeaderBoard() {
    if (!IsTapAllowed()) return;
    const auto signInAndShow = [] { SignInIfNeeded(Unowned(ShowCampaignLeaderboard)); };
    ZSystem::instance()->ExecuteFunctionWithNetworkStatus(Unowned(signInAndShow));
}

void ControlMap2D::PvPLevelInfoClick() {
    if (ZSystem::instance()->subMapState() == SubMapState::MAP_STATE_QUEST) return;
    if (IsTapAllowed()) GuiManager::instance()->pvpRankInfo()->Show();
}

void ControlMap2D::EventIconClick(int /*idMark*/) {
    if (IsTapAllowed()) eventController()->ShowEvent();
}

void ControlMap2D::UpdateEventPointMap() { eventIconOnMapController->UpdateIcon(); }

// ---- The gun shop and the bank

void ControlMap2D::OpenShop() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!IsFreeOrLedThere(IsLedToShop(*hub->userData))) return;
    const int gunId = hub->idGunSale() != 0 ? hub->idGunSale() : hub->CheckUpgradesArrived();
    if (gunId == -1) return ControlShop::ShowShop();
    ControlShop::ShowShop(gunId, false, false);
}

void ControlMap2D::OpenStore() {
    if (IsFreeOfTutorials()) GuiPayment::ShowPayment(BankShopTab::Pack);
}

void ControlMap2D::PaymentGoldOpen() {
    if (IsTapAllowed()) GuiPayment::ShowPayment(BankShopTab::PayMoney);
}

void ControlMap2D::PaymentCashOpen() {
    if (IsTapAllowed()) GuiPayment::ShowPayment(BankShopTab::GameMoney);
}

void ControlMap2D::AddMoreClickGold() {
    if (IsFreeOfTutorials()) GuiPayment::ShowPayment(BankShopTab::PayMoney);
}

void ControlMap2D::AddMoreClickCash() {
    if (IsFreeOfTutorials()) GuiPayment::ShowPayment(BankShopTab::GameMoney);
}

void ControlMap2D::AddMoreClickMedal() {
    if (IsFreeOfTutorials()) GuiPayment::ShowPayment(BankShopTab::PvPMedal);
}

// ---- Energy

void ControlMap2D::AddMoreClickAP() {
    if (!IsTapAllowed() || ZSystem::instance()->IsAPFull(ActionPointType::MAIN)) return;
    SellingAPBox::instance()->Show(SellingAPType::OFFLINE);
}

void ControlMap2D::AddMoreWOAP() {
    const std::optional<ActionPoint>& pool = ZSystem::instance()->worldOpsAp;
    if (!IsTapAllowed() || !pool || pool->IsFull()) return;
    WorldOpsServerController::WORequest_AskingCrtAP(ReasonToAskingWOAP::ASK_TO_BUY);
}

void ControlMap2D::AddMorePVPAP() {
    const std::optional<ActionPoint>& pool = ZSystem::instance()->pvpAp;
    if (!IsTapAllowed() || !pool || pool->IsFull()) return;
    PvPServerController::PVPRequest_AskingCrtAP(ReasonToAskingWOAP::ASK_TO_BUY);
}

// ---- Gifts

void ControlMap2D::FreeCashOpen() {
    if (!IsFreeOfTutorials()) return;
    ZMessageBox::instance()->ShowFreeGold(
        ZMessageType::CustomOfferWall, "FREE GOLD", "", CloseBoxThen(On(this, [this] { OpenOfferWall(0); })),
        CloseBoxThen(On(this, [this] { OpenOfferWall(1); })), CloseBoxThen(Unowned(ShowVideoForGold)));
}

void ControlMap2D::OpenOfferWall(int provider) {
    typeOfFreeGoldProvider = provider;
    // First, so that a wall which fails at once takes the mark away again.
    FreeCashOpenLoading(true);
    provider == 0 ? TapjoyManager::instance()->ShowOffers() : ZSystem::instance()->fyberManager->ShowOffers();
}

void ControlMap2D::FreeCashOpenLoading(bool isShow) {
    if (!freeCashBtnLoading) return;
    freeCashBtnLoading->SetLocalScale(isShow ? 1.f : 0.f);
    isShowLoadingFreeCash = isShow;
    timeShowLoadingFreeCash = 0;
}

/// Gives up on a wall that does not come.
void ControlMap2D::FreeCashSection() {
    if (!isShowLoadingFreeCash) return;
    timeShowLoadingFreeCash += Clock::FrameTime();
    if (timeShowLoadingFreeCash < ZDefine::TIME_FREE_CASH_SECTION) return;
    ShowOkBox(ZUtil::GetString(TextOfFailedWall(typeOfFreeGoldProvider)));
    FreeCashOpenLoading(false);
}

void ControlMap2D::OpenCasino() {
    const bool isLedThere = Profile().tutorialStep == StepToSpinner;
    if (IsFreeOrLedThere(isLedThere)) Open(ScreenId::timingGiftController);
}

void ControlMap2D::GiftCode() { Open(ScreenId::giftCodeGuiController); }

// ---- The rest

void ControlMap2D::OptionBtnClick() {
    if (IsFreeOfTutorials()) Open(ScreenId::optionControllerController);
}

void ControlMap2D::QuitBtnClick() {
    if (IsFreeOfTutorials()) ZSystem::instance()->AskToExitGame();
}

Routine ControlMap2D::TryQuickLoginFacebook(float time) {
    co_await Seconds(time);
    ZSystem::instance()->facebookEventManager->CallQuickLogin();
}

}  // namespace game
