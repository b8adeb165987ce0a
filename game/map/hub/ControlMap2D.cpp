#include "game/map/hub/ControlMap2D.hpp"

#include <array>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Anchor.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/points/BoTextureDu.hpp"
#include "game/quests/event_screens/EventIconOnMapController.hpp"
#include "game/quests/screens/ZRecommend.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/services/social/GuiFBEvent.hpp"
#include "game/shop/boxes/UILootBox.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/PopupController.hpp"

namespace game {
namespace {

constexpr int FramesWithoutTaps = 10;

constexpr std::array PackDialogs{POPUP_NAME::STARTERPACK, POPUP_NAME::SPECIALOFFER, POPUP_NAME::EVENTPACK,
                                 POPUP_NAME::PROMOTIONPACK};
constexpr std::array DailyDialogs{POPUP_NAME::DAILYREWARD, POPUP_NAME::DAILYPACK};

// On a notched screen, in units.
constexpr float LiftedMenuHeight = 26;
constexpr float LiftedMenuBackTop = 85;

bool IsMapScene() { return ZSystem::instance()->curSceneID == SceneID::Map; }

}  // namespace

Ref<ControlMap2D> ControlMap2D::instance() {
    const Ref<GuiManager> gui = GuiManager::instance();
    return gui ? gui->bigMap : nullptr;
}

void ControlMap2D::Describe(ClassList<ControlMap2D>& it) {
    FIELDS(mainMenu, mainMenuBG, backAll, hiddenObjects, lbgold, lbcash, lbmedal, lbOfferWallGold, lblevel, lbPvPlevel,
           rankIconObject, rankIconObject_PvP, rankIconController, rankIconController_PvP, levelProgressBar_BG,
           levelProgressBar_FG, offlineAP, worldOpsAP, PvPAP, lbEnergy, lbWorldOpsEnegy, lbPvPEnegy, AP_RefillNotify,
           WorldOpsAP_RefillNotify, PvPAP_RefillNotify, worldOpsApWaitingIcon, PvPApWaitingIcon, bcFreeGold, lbFreeGold,
           bgFreeGold, bgFreeGoldLoading, goFreeGoldLoading, goLootBox, lootboxs, lootboxdetail, btnFreeCash, btnLike,
           btnAddFriend, notifierAddFriend, btnAchivement, btnActivity, btnNotification, btnExit, rightButtons,
           freeCashBtnLoading, viewPortCamera, obListPos, promoPackBtn, goBtnPackIcon, promoPackTime, promoPackName,
           promoAnim, promoEndTimeAnim, recommendPackBtn, recommendPackTime, firstPurchaseBtn, saleofPackButton,
           saleoffPackTime, scanner, scanner_line, botexture, Enviroments_Flame, Enviroments_Snow, Enviroments_Cloud,
           eventBtn, bossChallengeBtn, eventCrossBowBtn, EventBanner, EventBanner_Texture, EventBanner_Remaining,
           EventBanner_Info, EventBanner_Download, EventBanner_Download_IconButton, EventBanner_Download_SpeedInfo,
           EventBanner_Download_ProgressBar, liveEventEntry, crossbowEventEntry, eventIconOnMapController);
    METHODS(OnFishishScan, TutorialShowDelay, UpdateLootBoxSlot, QuickPlay, StartPvP, Battle, GotoEndlessMission,
            OpenSniper, OpenChallenge, OpenARPortal, OpenARMission, Underconstruction, NoReloadTrial, OpenQuest,
            OpenAchievement, LeaderBoard, PvPLevelInfoClick, EventIconClick, OpenShop, OpenStore, OpenSale,
            OpenSaleoffEvent, TryOpenFirstPurchaseDialog, PaymentGoldOpen, PaymentCashOpen, AddMoreClickGold,
            AddMoreClickCash, AddMoreClickMedal, AddMoreClickAP, AddMoreWOAP, AddMorePVPAP, FreeCashOpen, OpenCasino,
            TimingGift, GiftCode, OptionBtnClick, QuitBtnClick, Challenge, Sniper, BattleSniper, ARPortal, Achievement,
            Quest, Payment, Shop, Lab, Setting, LevelInfoClick, DownloadEvent_OnClick, EventBanner_OnClick,
            OpenHalloweenEvent, OpenFrankensteinEvent, OpenCrossBowEvent);
}

bool ControlMap2D::isOpenningPromoPack() { return IsAmong(PopupController::OpenPopup(), PackDialogs); }

bool ControlMap2D::isOpenningSpecialOffers() { return PopupController::OpenPopup() == POPUP_NAME::SPECIALOFFER; }

bool ControlMap2D::isOpenningDailyPack() { return IsAmong(PopupController::OpenPopup(), DailyDialogs); }

bool ControlMap2D::isOpenningEventRewards() { return PopupController::OpenPopup() == POPUP_NAME::EVENTLOGINREWARD; }

bool ControlMap2D::isOpenningEventPopup() { return PopupController::OpenPopup() == POPUP_NAME::EVENTBANNER; }

bool ControlMap2D::isOpenningRateAppDialog() { return PopupController::OpenPopup() == POPUP_NAME::GAMERATING; }

bool ControlMap2D::waitingbackfromquest() { return GuiManager::instance()->IsReentryWaiting(); }

bool ControlMap2D::waitForPopupLoadData() { return *ZTutorialManager::callLoadGameFromTutorial; }

void ControlMap2D::OnCreate() { ComputeIphoneX(); }

void ControlMap2D::ComputeIphoneX() {
    if (!GuiManager::instance()->manualScale->isIphoneX) return;
    const Vec3 place = mainMenu->LocalPosition();
    mainMenu->SetLocalPosition({place.x, LiftedMenuHeight, place.z});
    const Ref<Anchor> anchor = mainMenuBG->Get<Anchor>();
    anchor->top.offset = LiftedMenuBackTop;
    anchor->Refresh();
}

void ControlMap2D::Init() {
    if (std::exchange(init, true)) return;
    HidePromoPackBtn();
    FreeCashOpenLoading(false);
    if (!ConfigManager::instance()->configDefaultIcon()) ConfigManager::instance()->Init();

    AddCallBack();
    InitIconDefault();
    Refresh();
    if (btnFreeCash) btnFreeCash_Effect = btnFreeCash->Child("Icon/Effect");
    if (btnFreeCash_Effect) btnFreeCash_Effect->SetOn(false);
    InitAPBar();
}

void ControlMap2D::AddCallBack() {
    ZSystem& hub = *ZSystem::instance();
    hub.GamemoneyChange.AddSingle(this, &ControlMap2D::GameMoneyChange);
    hub.GamemoneyChangeInvi.AddSingle(this, &ControlMap2D::GameMoneyChangeInvi);
    hub.PaymoneyChange.AddSingle(this, &ControlMap2D::PayMoneyChange);
    hub.PaymoneyChangeInvi.AddSingle(this, &ControlMap2D::PayMoneyChangeInvi);
    hub.PvPMedalChange.AddSingle(this, &ControlMap2D::PvPMedalChange);
    hub.PvPMedalChangeInvi.AddSingle(this, &ControlMap2D::PvPMedalChangeInvi);
    hub.LevelChange.AddSingle(this, &ControlMap2D::LevelChange);
    hub.LevelPvPChange.AddSingle(this, &ControlMap2D::LevelPvPChange);
    hub.DicMissionChange.AddSingle(this, &ControlMap2D::DicMissionChange);
    hub.APChange.AddSingle(this, &ControlMap2D::APChange);
    hub.MaxAPChange.AddSingle(this, &ControlMap2D::MaxAPChange);
    hub.XPChange.AddSingle(this, &ControlMap2D::XPChange);
    hub.StarterPromoOffer.AddSingle(this, &ControlMap2D::StarterPromoOffer);

    LoadingManager& loading = *LoadingManager::instance();
    loading.LoadingSceneStart.AddSingle(this, &ControlMap2D::LoadingSceneStart);
    loading.LoadingSceneEnd.AddSingle(this, &ControlMap2D::LoadingSceneEnd);
}

void ControlMap2D::LoadingSceneStart() {
    if (!IsMapScene()) Hide();
}

void ControlMap2D::LoadingSceneEnd() {
    *countFrameClick = Clock::FrameNumber() + FramesWithoutTaps;
    ZSystem::instance()->listBtnBack.clear();
    if (!IsMapScene()) {
        if (botexture) botexture->boTexture1();
        return;
    }
    Refresh();
    CheckRecommendPackBtn();
    Show();
}

void ControlMap2D::DicMissionChange() {
    Refresh();
    Show();
}

void ControlMap2D::Hide() {
    ZSystem::instance()->SetSubMapState(SubMapState::MAP_STATE_NONE);
    Object().SetTreeOn(false);
    if (const Ref<ZRecommend> box = ZRecommend::instance()) box->HideRecommend();
}

void ControlMap2D::CloseScreensAbove() {
    GuiManager::instance()->HideAll();
    ZSystem::instance()->SetSubMapState(SubMapState::MAP_STATE_NONE);
    ActiveAPBar(SellingAPType::OFFLINE);  // the arena and World Ops have shown theirs
}

void ControlMap2D::Refresh() {
    const Row<ConfigBattle> battles = ConfigManager::instance()->configBattle();
    if (!battles || battles->count() == 0) ConfigManager::instance()->Init();

    GameMoneyChange();
    PayMoneyChange();
    PvPMedalChange();
    countEasy = 0;
    if (!ZSystem::instance()->FillMapWithMissions()) return;
    InitIconMission();
    APChange();
    UpdateLevelProgessBar();
}

void ControlMap2D::OnFrame() {
    if (isEventSaleOffAlreadyOnMap) StepSaleCountdown();
    if (recommendPackBtn->IsActive()) StepOfferCountdown();
    CheckNewPromoDelay(false);
    FreeCashSection();
    UpdateFreeSpin();
    UpdateEnvironment();
    StepFriendNotifier();
    UpdateAP();
    UpdateEventBannerDownloading();
    UpdateEventBannerRemainingTime();
}

void ControlMap2D::StepFriendNotifier() {
    inviteFriendTime -= Clock::FrameTime();
    if (inviteFriendTime > 0) return;
    inviteFriendTime = INVITE_FRIEND_TIME;
    GuiFBEvent::CheckUpdateNotifier();
}

Ref<GuiPayment> ControlMap2D::controlPayment() { return GuiManager::instance()->guiPayment(); }

Ref<GuiQuestEvent> ControlMap2D::guiQuestEvent() { return GuiManager::instance()->guiQuest(); }

Ref<GuiFBEvent> ControlMap2D::guiFriendListEvent() { return GuiManager::instance()->guiFriendListEvent(); }

Ref<ControlMission> ControlMap2D::controlMission() { return GuiManager::instance()->controlMission(); }

Ref<EventController> ControlMap2D::eventController() { return GuiManager::instance()->eventController(); }

Ref<BattleEquip> ControlMap2D::battleEquip() { return GuiManager::instance()->battleEquip(); }

}  // namespace game
