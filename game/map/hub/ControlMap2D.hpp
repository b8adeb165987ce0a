#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Date.hpp"
#include "engine/core/Row.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/missions/MissionType.hpp"
#include "game/offers/RecommendPackType.hpp"
#include "game/payments/SellingAPType.hpp"
#include "game/quests/QuestSubTab.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class Picture;
class Sprite;
class TouchArea;
class WidgetTween;
}  // namespace engine

namespace game {

class BattleEquip;
class BoTextureDu;
class ControlMission;
class ControlPointMap2D;
class EventController;
class EventIconOnMapController;
class GuiFBEvent;
class GuiPayment;
class GuiQuestEvent;
class RankIconControl;
class UILootBox;
class UILootBoxDetail;
struct BattleConfig;
struct DefaultIconConfig;
struct RecommendRecord;

/// The world map: the home screen between battles. It stands in the screen shell, shows itself whenever the map's
/// scene has loaded, and is hidden while another one loads. From `Init` on it follows the hub's change events, also
/// while it is hidden.
///
/// Each section below is headed by the source file that holds its rules.
class ControlMap2D : public Component {
public:
    // ---- ControlMap2D.cpp: its life and its frame -------------------------------------------------------------------

    static constexpr float INVITE_FRIEND_TIME = 300;  ///< seconds between two looks for friends to invite

    /// `GuiManager::bigMap`; none without the screen shell.
    static Ref<ControlMap2D> instance();
    static void Describe(ClassList<ControlMap2D>& it);

    Ref<SceneObject> mainMenu;  ///< the row of buttons at the bottom
    Ref<Sprite> mainMenuBG;
    Ref<Sprite> backAll;
    Ref<SceneObject> waitingPopup;

    // Whether the popup queue has opened such a dialog. Nothing waits for a single one: see "game/ui/PopupHolds.hpp".
    static bool isOpenningPromoPack();
    static bool isOpenningRecommendPack() { return isOpenningPromoPack(); }
    static bool isOpenningSpecialOffers();
    static bool isOpenningDailyPack();  ///< or the daily bonus
    static bool isOpenningEventRewards();
    static bool isOpenningEventPopup();
    static bool isOpenningRateAppDialog();
    static bool waitingbackfromquest();  ///< a screen is about to open again after a battle
    static bool waitForPopupLoadData();  ///< the first tutorial loads the cloud copy

    /// A step of the first loading. A second call does nothing.
    void Init();
    void Hide();
    /// Closes every screen at once through which the player has come, as on the way to a battle.
    void CloseScreensAbove();

    /// Fills the currencies and, unless the map is to hold no missions, their points, the energy and the XP bar.
    void Refresh();

    /// Lifts the bottom row clear of a notched screen's home bar.
    void ComputeIphoneX();

    /// The registry's screens, each made at its first use.
    static Ref<GuiPayment> controlPayment();
    static Ref<GuiQuestEvent> guiQuestEvent();
    static Ref<GuiFBEvent> guiFriendListEvent();
    static Ref<ControlMission> controlMission();
    static Ref<EventController> eventController();
    static Ref<BattleEquip> battleEquip();

    // ---- ControlMap2D_Show.cpp: what happens whenever the player arrives --------------------------------------------

    std::vector<Ref<SceneObject>> hiddenObjects;  ///< switched off by every `Show`; entries may be none

    /// Switches on everything below it, runs the checks that are due and queues their popups.
    void Show();

    // ---- ControlMap2D_StatusBars.cpp: currencies, rank and energy ---------------------------------------------------

    Ref<Label> lbgold;  ///< shows the cash
    Ref<Label> lbcash;  ///< shows the gold
    Ref<Label> lbmedal;
    Ref<Label> lbOfferWallGold;

    /// The `Invi` twins follow the changes that show no floating amount; for the labels there is no difference.
    void GameMoneyChange();
    void GameMoneyChangeInvi() { GameMoneyChange(); }
    void PayMoneyChange();
    void PayMoneyChangeInvi() { PayMoneyChange(); }
    void PvPMedalChange();
    void PvPMedalChangeInvi() { PvPMedalChange(); }
    void UpdateGoldAndCash();

    Ref<Label> lblevel, lbPvPlevel;
    Ref<SceneObject> rankIconObject, rankIconObject_PvP;
    Ref<RankIconControl> rankIconController, rankIconController_PvP;
    Ref<Sprite> levelProgressBar_BG, levelProgressBar_FG;

    void UpdateLevelProgessBar();

    /// Has the hub spend the XP on levels, and shows what is left.
    void XPChange();
    void LevelChange();
    void LevelPvPChange();

    /// Places the endless mode's point at its level, or by force.
    void Endlesshandler(int level, bool isForceActive);
    /// The same for a profile from the cloud, unless the point is on the map.
    void EventEndlessChanger(bool isForce);
    void Sniperhandler(bool /*isForceActive*/) {}

    // Three energy bars share one place. Each has its points, and the wait that shows while its pool is empty.
    Ref<SceneObject> offlineAP, worldOpsAP, PvPAP;
    Ref<Label> lbEnergy, lbWorldOpsEnegy, lbPvPEnegy;
    Ref<Label> AP_RefillNotify, WorldOpsAP_RefillNotify, PvPAP_RefillNotify;
    Ref<SceneObject> worldOpsApWaitingIcon, PvPApWaitingIcon;

    /// Shows that pool's bar in place of the others.
    void ActiveAPBar(SellingAPType apType);

    /// Mark a season's bar while its server is asked for the points.
    void ActiveWorldOpsRequestPopupWaiting(bool isActive);
    void ActivePVPRequestPopupWaiting(bool isActive);

    void APChange();
    void MaxAPChange();
    /// These do nothing while the season has no pool.
    void WorldOpsAPChange();
    void PvPAPChange();

    Ref<TouchArea> bcFreeGold;
    Ref<Label> lbFreeGold;
    Ref<Sprite> bgFreeGold, bgFreeGoldLoading;
    Ref<SceneObject> goFreeGoldLoading;

    /// Fits the free-gold button to its text.
    void UpdateBgBtnFreeGold();

    Ref<SceneObject> goLootBox;  ///< the strip of slots
    std::vector<Ref<UILootBox>> lootboxs;
    Ref<UILootBoxDetail> lootboxdetail;

    void MakeAllLootBoxBlack(bool istrue);
    void UpdateLootBoxSlot();
    void CheckFreeBox() {}

    // ---- ControlMap2D_Buttons.cpp: where each button leads ----------------------------------------------------------

    static inline Static<std::int64_t> countFrameClick;  ///< up to this frame, taps and queued popups are held

    /// False in the first frames after a scene load.
    static bool IsTapAllowed();

    // Each may be none.
    Ref<SceneObject> btnFreeCash, btnLike, btnAddFriend, btnAchivement, btnActivity, btnNotification, btnExit;
    Ref<SceneObject> notifierAddFriend;
    Ref<Grid> rightButtons;

    /// Opens the region map; `QuickPlay` is its button. A town's opens it on the town's region, which may be closed.
    void EnterRegion();
    void QuickPlay();
    void EnterTown(int region);
    void StartPvP();

    /// Opens the mission panel on the mission of that mark.
    void Battle(int idMark);
    void GotoEndlessMission();
    void GotoGunTrialMission();
    void OpenSniper();
    void OpenChallenge();
    /// Calls the guide, whose tap is `OpenARMission`.
    void OpenARPortal();
    void OpenARMission();
    void Underconstruction();
    void NoReloadTrial();

    /// What waits for the player on the quest screen.
    struct QuestNews {
        int mainQuests = 0;
        int dailyQuests = 0;
        int eventQuests = 0;  ///< 0 while no event is live
    };
    /// The tab that has something to claim: main quests first, then the event's, then daily ones.
    static QuestSubTab TabFor(const QuestNews& news);
    void OpenQuest();
    /// As `OpenQuest`, but never on the daily tab, and never held back.
    void ShowQuest2();
    void ShowRecommend();
    void OpenAchievement();
    void LeaderBoard();
    void PvPLevelInfoClick();
    void EventIconClick(int idMark);
    void UpdateEventPointMap();

    /// The gun shop: on the gun that is on sale, else on the first with a part to collect.
    void OpenShop();

    /// The bank. The `AddMore` buttons are held back by both tutorials, `OpenStore` by the first.
    void OpenStore();
    void OpenSale() { RecommendPackOpenDialog(); }
    void PaymentGoldOpen();
    void PaymentCashOpen();
    void AddMoreClickGold();
    void AddMoreClickCash();
    void AddMoreClickMedal();

    /// Offer a refill, unless the pool is full.
    void AddMoreClickAP();
    void AddMoreWOAP();
    void AddMorePVPAP();

    Ref<SceneObject> freeCashBtnLoading;  ///< may be none
    int typeOfFreeGoldProvider = -1;      ///< the offer wall opened last, 0 or 1; -1 before the first
    bool isShowLoadingFreeCash = false;
    float timeShowLoadingFreeCash = 0;  ///< seconds

    /// Offers two offer walls and a video.
    void FreeCashOpen();
    /// Marks the button while a wall is on its way.
    void FreeCashOpenLoading(bool isShow);
    /// The button's glow; none before `Init`, or when it has none.
    Ref<SceneObject> BtnFreeCash_Effect() const { return btnFreeCash_Effect; }

    void OpenCasino();
    void TimingGift() { OpenCasino(); }
    void GiftCode();
    void OptionBtnClick();
    void QuitBtnClick();
    Routine TryQuickLoginFacebook(float time);

    // The same for the points of the map, which pass their mark.
    void Challenge(int /*idMark*/) { OpenChallenge(); }
    void Sniper(int /*idMark*/) { OpenSniper(); }
    void BattleSniper(int /*idMark*/) { OpenSniper(); }
    void ARPortal(int /*idMark*/) { OpenARPortal(); }
    void Achievement(int /*idMark*/) { OpenAchievement(); }
    void Quest(int /*idMark*/) { OpenQuest(); }
    void Payment(int /*idMark*/) { OpenStore(); }
    void Shop(int /*idMark*/) { OpenShop(); }

    // These lead nowhere.
    void Lab(int /*idMark*/) {}
    void Setting(int /*idMark*/) {}
    void LevelInfoClick() {}
    void OpenSettingsOniOSDevice() {}

    // ---- ControlMap2D_MapPoints.cpp: the map itself and its points --------------------------------------------------

    static constexpr Vec2 MapSize{1445, 932};  ///< units at zoom 1
    static constexpr float PointScale = 1.41f;

    Ref<SceneObject> viewPortCamera;           ///< holds all that is zoomed and dragged
    Ref<SceneObject> obListPos;                ///< its children are the places for points, each named by its number
    Ref<BoTextureDu> botexture;                ///< may be none
    Ref<ControlPointMap2D> controlPointMap2D;  ///< of the feature that was placed last
    Ref<SceneObject> goUnderconstruction, goTrialNoReload, goSniperIcon, goARIcon;  ///< none until placed
    bool haveEndlessIconOnMap = false;

    /// Whether a tutorial keeps the player from dragging and zooming.
    static bool IsHeldByTutorial();
    /// 0.5 shows the map twice as large, about what is in the middle of the screen.
    void ZoomMe(float zoom);
    /// Puts the map's middle there, or as near as it goes without showing its edge.
    void MoveMapTo(Vec2 place);

    /// Makes the missions' points anew, and drops from the profile the missions that cannot be shown.
    void InitIconMission();
    void InitIconTrialMission();

    /// A feature's point hides whatever stood in its place. A feature without a row gets none.
    void AddDefaultIconOnMap(Row<DefaultIconConfig> record);
    void AddEndlessIcon();
    void AddNoReloadTrialIcon();
    void RemoveNoReloadTrialIcon();
    void AddChallengeIcon();
    void RemoveChallengeIcon();
    void AddSniperIcon();
    void RemoveSniperIcon();
    void AddARIcon();
    void RemoveARIcon();

    static void InitNewMissionV2(int count);  ///< the hub's `AddMissions`

    /// Below 0 when the first has the lower battle id.
    static int CompareBattleConfig(Row<BattleConfig> bc1, Row<BattleConfig> bc2);

    // ---- ControlMap2D_RandomMissions.cpp: another way to choose them, which the game does not take ------------------

    /// Draws one to three missions, an easy one among them, once the map holds few.
    void CheckInitNewMission();
    int CountEasyMission();
    void InitNewMission();
    static void InitNewEasyMission(int level);
    static void InitNewNormalMission(int level);
    static void InitNewHardMission(int level);
    static void ReplaceWithEasyMission(int level, int position);

    /// After two losses the first replaces a mission by an easy one; after one the second makes it wait.
    static void CheckFixToEasyMission();
    void CheckFixToEasyMissionV2();

    static bool CheckHaveBossMission();
    static void InitNewBossMission(int bossLevel);
    static bool NeedBonusMissionToday();
    static bool CheckHaveBonusMission();
    static void InitNewBonusMission(int level);
    static void RemoveAllBonusMissionPlayed();

    // ---- ControlMap2D_Scanner.cpp: the weather and the sweeping line, all behind switches that are off --------------

    static constexpr int NUM_SCAN_PER_SECTION = 2;
    static constexpr float SCAN_SECTION_TIME = 10;  ///< seconds of rest after them

    Ref<SceneObject> Enviroments_Flame, Enviroments_Snow, Enviroments_Cloud;
    Ref<SceneObject> scanner;
    Ref<SceneObject> scanner_line;  ///< the end of its `TweenPosition` calls `OnFishishScan`

    /// Ends the sweep, and has the next come after half the usual time.
    void ResetScanner();

    // ---- ControlMap2D_SyncReminder.cpp: proposing the cloud copy ----------------------------------------------------

    /// Queues the question. Its yes signs in if need be, and queues the question whether to upload.
    static void OpenRemindSyncPopup();
    static void OpenPopupToRemindSyncData() { OpenRemindSyncPopup(); }
    static void DoSaveDataBecausePopupRemind();

    // ---- ControlMap2D_Promotions.cpp: the dialog of a pack ----------------------------------------------------------

    // The chain of starter promotions is `StarterPromo`; these pass on to it.
    static Row<RecommendRecord> promosCof();  ///< the current one; may be none
    static int nextPromo_Temp();              ///< the one that waits to become current; -1 for none
    static int CheckNextPromo();
    static void FindNextPromo(bool needToShowOnWM, std::int64_t delay);
    static void CheckNewPromoDelay(bool countdownOnly);
    static void ActiveTriggerPromo();

    // The current promotion is looked up whenever it is asked for, so there is nothing to load.
    static void LoadPromoPackageBinary() {}
    static void ReloadPromoPackageBinary() {}

    /// Queues the dialog of an offer for the region map. It shows the pack at `forcePackIndex`, else the cheapest.
    void TryOpenPromoPackDialog(float waitTime, RecommendPackType packType, int packid, int forcePackIndex = -1);

    // ---- ControlMap2D_Offers.cpp: the offers' buttons, special offers and sales -------------------------------------

    static inline Static<std::vector<std::string>> packBlacklist;  ///< names of packs that are never offered

    Ref<Button> promoPackBtn;
    Ref<SceneObject> goBtnPackIcon;
    Ref<Label> promoPackTime, promoPackName;
    Ref<WidgetTween> promoAnim, promoEndTimeAnim, iconSale;
    Ref<SceneObject> firstPurchaseBtn, recommendPackBtn, saleofPackButton;
    Ref<Label> recommendPackTime, saleoffPackTime;

    /// Shows the offer button while there is a starter pack or a special offer.
    void CheckRecommendPackBtn();
    /// Despite its name: true when there is neither.
    static bool HasRecommendPack();
    void RecommendPackOpenDialog();
    void PromoPackOpenDialog() {}

    /// With `hasAlert` its time blinks, else its icon bobs.
    void ShowPromoPackBtn(bool hasAlert);
    void HidePromoPackBtn();
    void ShowFirstPurchasePackBtn();
    void HideFirstPurchasePackBtn();
    /// Waits on until the player is free.
    Routine TryOpenFirstPurchaseDialog(float waitTime);

    /// Each queues the dialogs of those of its first two offers that the player lacks.
    void CallOpenSpecialOfferWithWaitTime(float waitTime);
    void CallOpenSpecialOfferForm2WithWaitTime(float waitTime);
    /// Passes the offers of form 2 whose contents the player holds, and ends it when that is both.
    static void CheckValidSpecialOfferForm2();
    /// Queues the dialog that shows all packs of form 2, unless it is cancelled before its turn.
    void TryToOpenSpecialOfferForm2Dialog(float waitTime);
    void CancelPopupSpecialOfferForm2Running() { isReqCancelSpecialOfferForm2BacgroundRunning = true; }
    bool IsRunningPopupSpecialOfferForm2() const { return isRunningPopupSpecialOfferForm2; }
    /// The same for form 1, whose dialog nothing queues.
    void CancelPopupSpecialOfferRunning() { isReqCancelSpecialOfferBacgroundRunning = true; }
    bool IsRunningPopupSpecialOffer() const { return isRunningPopupSpecialOffer; }

    /// Offers "No reload" after the battle that used up its trial.
    static void CheckSaleOffBoost();
    /// Offers the first gun worth having from this place of `GunInfos::mapGunIds` on; past its end, from its start.
    static void ShowSaleGun(int gunindex);

    bool isEventSaleOffAlreadyOnMap = false;   ///< the sale's button counts down
    float delayToTryOpenEventPackSaleoff = 5;  ///< seconds from showing that button to opening its dialog

    void ShowButtonSaleoffEvent();
    void HideButtonSaleoffEvent();
    void OpenSaleoffEvent();

    // ---- ControlMap2D_Rewards.cpp: what the player gets for coming back ---------------------------------------------

    std::vector<BoostItems> EndlessBoostReward;  ///< to announce at the next showing
    bool showedDailyRewards = false;             ///< the daily bonus has come up since the start of the game
    bool firstTimeDailyRewardRegion = false;     ///< its board, once closed, leads on to the region map

    /// Queues the daily bonus that is due, and the shares of daily packs. Asked whenever the map shows or a day begins.
    void OfferDailyRewards();
    /// Queues the daily packs that have not paid today, and forgets those that have ended.
    void CheckDailyPack();
    void CallDailyPackOpenDialog(int paymentID);

    /// The daily bonus needs the network and the server's date.
    static bool CanShowDailyRewards();
    static void CallDailyBonusOpenDialog();
    static void CallDailyRewardViewOnlyOpenDialog();
    /// For the way back from the region map: brings up the daily bonus if it has not been shown yet.
    void CheckShowingDailyRewardAuto();
    /// A new player first meets the daily bonus on the way back from the third mission. Answers whether that is now.
    bool BeginFirstDailyReward();
    static void CallOpenLoginRewardDialog();
    static void CallInviteBonusOpenDialog() {}

    /// Queues the box that tells how many trial plays of a lasting boost are left.
    static void ShowBoostInfo(BoostItems item);

    // ---- ControlMap2D_Events.cpp: the events' banner and entries ----------------------------------------------------

    Ref<EventIconOnMapController> eventIconOnMapController;  ///< of the item-drop event
    Ref<SceneObject> eventBtn, bossChallengeBtn, eventCrossBowBtn;
    Ref<Label> eventCrossBowName;
    Ref<Sprite> eventCrossBowIcon;
    Ref<SceneObject> EventBanner, EventBanner_Download, EventBanner_Download_IconButton;
    Ref<Picture> EventBanner_Texture;
    Ref<Label> EventBanner_Remaining, EventBanner_Info, EventBanner_Download_SpeedInfo;
    Ref<Sprite> EventBanner_Download_ProgressBar;

    std::vector<std::string> currentBannerDownloading;  ///< the bundles whose progress the banner shows
    std::int64_t timeToMonkeyEventStart = -1;
    /// The two `HalloweenEventButton`s. Each shows while its event runs for a player who has come far enough.
    Ref<SceneObject> liveEventEntry, crossbowEventEntry;

    static bool IsEventLive();
    void CheckShowEventBanner();
    /// Hides the old event buttons, and shows the entries of the events that run.
    void CheckShowBtnEvent();
    void DownloadEvent_OnClick();
    void EventBanner_OnClick();

    // Each opens the event's screen, or says why it cannot.
    void OpenHalloweenEvent();
    void OpenFrankensteinEvent();
    void OpenCrossBowEvent();

private:
    // ControlMap2D.cpp
    void OnCreate() override;
    void OnFrame() override;
    void AddCallBack();
    void LoadingSceneStart();
    void LoadingSceneEnd();
    void DicMissionChange();
    void StepFriendNotifier();
    bool init = false;
    float inviteFriendTime = INVITE_FRIEND_TIME;

    // ControlMap2D_Show.cpp
    void HideOldObjects();
    void WelcomePlayer();
    void ShowNewsOutsideTutorial();
    void TutorialShowDelay();

    // ControlMap2D_StatusBars.cpp
    void ShowRank();
    void InitAPBar();
    void UpdateAP();
    bool requestUpdateTimeRefillAP = false;  ///< the pool was last seen empty, like the next two
    bool requestUpdateTimeRefillWorldOpsAP = false;
    bool requestUpdateTimeRefillPVPAP = false;

    // ControlMap2D_Buttons.cpp
    static QuestNews CountQuestNews();
    Routine RequestCameraPermissionAndEnter();
    void OpenOfferWall(int provider);
    void FreeCashSection();
    Ref<SceneObject> btnFreeCash_Effect;

    // ControlMap2D_MapPoints.cpp
    /// None for a position without a row or a place on the map.
    Ref<SceneObject> NodeAt(int idPosition) const;
    /// False when the mission cannot be shown.
    bool AddMissionIconOnMap(int battleInfoID, int iconID, int idPosition, MissionType type);
    void InitIconDefault();
    std::vector<Ref<SceneObject>> listGoIconMission;

    // ControlMap2D_RandomMissions.cpp
    static constexpr int minEasy = 1;
    static constexpr int minMission = 2;
    static void DrawMission(int level, int difficulty, std::optional<int> position = {});
    int countEasy = 0;

    // ControlMap2D_Scanner.cpp
    void UpdateEnvironment();
    void OnFishishScan();
    float scanSectionTimer = 0;  ///< seconds until the next sweeps
    int scanCounter = 0;         ///< how many of them are done

    // ControlMap2D_Promotions.cpp
    void StarterPromoOffer(bool opensDialog);
    void OfferTriedSkin();
    Routine QueuePackDialog(float waitTime, RecommendPackType packType, int packid, int forcePackIndex);
    int lastpromo = -1;            ///< what was current when the dialog of a pack was last queued
    double lasttimepromoopen = 0;  ///< the game time of that

    // ControlMap2D_Offers.cpp
    void StepOfferCountdown();
    void QueueSpecialOffers(float waitTime, RecommendPackType form);
    Routine TryToOpenDialogEventSaleOff(float wait);
    void StepSaleCountdown();
    SecondWatch offerSecond, saleSecond;
    bool isRunningPopupSpecialOffer = false, isReqCancelSpecialOfferBacgroundRunning = false;
    bool isRunningPopupSpecialOfferForm2 = false, isReqCancelSpecialOfferForm2BacgroundRunning = false;

    // ControlMap2D_Rewards.cpp
    static Routine CallDailyBonusOpenDialogWithDelay(float delay);
    static Routine TryShowRecommend(float waitTime);
    void ShowEndlessBoostRewardNoti();
    static void UpdateFreeSpin();

    // ControlMap2D_Events.cpp
    void OpenEventPopup();
    void UpdateEventBannerDownloading();
    void UpdateEventBannerRemainingTime();
    static void RefreshAfterEvent();
    SecondWatch eventSecond;
};

}  // namespace game
