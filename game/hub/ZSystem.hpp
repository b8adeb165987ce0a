#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "engine/core/Date.hpp"
#include "engine/core/Event.hpp"
#include "engine/core/Handler.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/OrderedMap.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Ref.hpp"
#include "engine/core/Routine.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/battle/BattleState.hpp"
#include "game/battle/PreviousBattleStatus.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/battle/player/LevelOverHeat.hpp"
#include "game/battle/zombies/AppearanceType.hpp"
#include "game/battle/zombies/ModelLOD.hpp"
#include "game/events/ChallengeDif.hpp"
#include "game/events/FrankensteinSkinData.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/hub/ActionPoint.hpp"
#include "game/hub/enums/ActionPointType.hpp"
#include "game/hub/enums/CheckSaveLoadResult.hpp"
#include "game/hub/enums/Country_Use_Lang.hpp"
#include "game/hub/enums/DNAStatusSaveLoadWhenEntered.hpp"
#include "game/hub/enums/GameState.hpp"
#include "game/hub/enums/PermissionLanguage.hpp"
#include "game/hub/enums/SceneID.hpp"
#include "game/hub/enums/SubCheckLoadDataState.hpp"
#include "game/hub/enums/SubMapState.hpp"
#include "game/hub/enums/ZombieQuality.hpp"
#include "game/hub/enums/eBoostTrialReason.hpp"
#include "game/map/MisssionInfo.hpp"
#include "game/missions/CDNDownloadMap.hpp"
#include "game/missions/MissionType.hpp"
#include "game/missions/equip/Armour.hpp"
#include "game/offers/RecommendPackType.hpp"
#include "game/offers/RecommendSytem.hpp"
#include "game/online/bundles/EventBundles.hpp"
#include "game/payments/PriceType.hpp"
#include "game/payments/ePaymentStore.hpp"
#include "game/services/analytics/BoostMonitor.hpp"
#include "game/services/social/Invites.hpp"
#include "game/shop/guns/GunPartType.hpp"
#include "game/ui/DISPLAY_TYPE.hpp"

namespace engine {
class Atlas;
class Bundle;
class Camera;
class Label;
class ObjectPool;
class Picture;
class Sprite;
class Template;
class Image;
class Tween;
class WidgetTween;
}  // namespace engine

namespace game {

class AdsManager;
class AnimationLoader;
class AutoPlay;
class ConfigGunParts;
class ConfigRecommend;
class ConfigRecommendPack;
class ConfigRecommendPackItem;
class ConfigZombie;
class DailyQuestManager;
class DeltaDNAABTestMng;
class DeltaDNATrackingMng;
class EventQuestManager;
class FBDecode;
class FacebookEventManager;
class FyberManager;
class GPGSManager;
class GameCenterMng;
class GuiFreeGoldFB;
class GunTrainManager;
class InputManager;
class LazyEventController;
class LocalNotificationManager;
class PlayerController;
class PvPManager;
class QuestManager;
class RecommendPackMng;
class RegionManager;
class SceneManager;
class TrackingManager;
class UserData;
class WorldOpsManager;
class ZAchievementManager;
class ZClient;
class ZMiniLoading;
class ZombieBase;
class ZombiePoolManager;
enum class MiniEventForm;
enum class RegionMissionType;
struct BattleConfig;
struct ConfigChallengeModeRecord;
struct InfoGun;
struct ItemConfig;
struct NotificationRecord;
struct PromoPack;
struct RecommendPackID;
struct RecommendPackRecord;
struct SkillSpAbConfig;
struct SkinData;
struct UpgradeWeaponRecord;
struct WeaponSkinRecord;

/// The hub: it runs the game's states, owns the player's profile and is the one way to change what screens listen
/// to. It stands in the splash scene, is kept across scene loads and is built anew by a restart; `instance()` is none
/// before that scene and never makes one.
///
/// Each section below is headed by the file of `system/` that holds its rules. Handlers may be empty. Times in 64 bits
/// count steps of 100 ns, as `Date` does.
class ZSystem : public SingletonMono<ZSystem> {
public:
    // ---- ZSystem.cpp: the object and what hangs on it ---------------------------------------------------------------

    static constexpr bool IsMadeOnDemand = false;

    ZSystem();
    ~ZSystem() override;
    static void Describe(ClassList<ZSystem>& it);

    const std::unique_ptr<UserData> userData;  ///< the live profile; never none
    Random random = Random::FromClock();

    // Switches and settings that the splash scene gives the hub.
    bool runsTheGame = false;      ///< when false the hub only holds a profile: no start-up, states or last save
    bool isLoadData = false;       ///< the local save is read at start
    bool isShowFirstPlay = false;  ///< the first-play tutorial is part of the game
    std::string linkRateInStore;
    std::string idFanpapeFacebook;
    Ref<SceneObject> paymentObj;  ///< switched on again on entering the map; may be none

    // Managers that stand beside the hub in the splash scene.
    Ref<ZClient> client;
    Ref<SceneManager> sceneManager;
    Ref<ZAchievementManager> achievementManager;
    Ref<QuestManager> questManager;
    Ref<DailyQuestManager> dailyQuestManager;
    Ref<EventQuestManager> eventQuestManager;
    Ref<LazyEventController> lazyEventController;
    Ref<RecommendPackMng> recommendPackManager;
    Ref<GunTrainManager> guntrainManager;
    Ref<FacebookEventManager> facebookEventManager;
    Ref<GameCenterMng> gamecenterMng;
    Ref<TrackingManager> trackingManager;
    Ref<DeltaDNATrackingMng> deltaDNATrackingManager;
    Ref<DeltaDNAABTestMng> deltaDNAABTestManager;
    Ref<AdsManager> adsManager;
    Ref<FyberManager> fyberManager;
    Ref<LocalNotificationManager> notificationManager;

    /// Managers that are made, and initialised, at their first use.
    RegionManager& regionManager();
    WorldOpsManager& worldOpsManager();
    PvPManager& pvpManager();
    AutoPlay& autoPlay();
    GPGSManager& gPGSManager();
    AnimationLoader& animLoader();

    /// Runs a routine that must outlive its caller.
    void RunRoutineOnHub(Routine routine);

    // ---- ZSystem_States.cpp: the frame, the game states and the way out of the title menu ---------------------------

    /// Asks for a state; it is entered in the hub's next frame. The last request of a frame wins.
    void SwitchState(GameState nextState) { gameNextState = nextState; }

    /// The game's state, and which screen of the map is open. Both setters make the auto-play bot choose its next
    /// action again. Unlike `SwitchState`, `SetGameCurState` does not run the new state's entry action.
    GameState gameCurState() const { return _gamecurstate; }
    void SetGameCurState(GameState state);
    SubMapState subMapState() const { return _submapstate; }
    void SetSubMapState(SubMapState state);

    /// Takes the energy that the chosen battle costs, as `DecreaseAP` does, and remembers it until the battle starts.
    bool PayForBattle(int energy, ActionPointType pool);

    /// For a battle that cannot be loaded: gives back its energy and boosts, says so, and leads back to the map.
    void TurnBackFromBattle();

    GameState gameNextState = GameState::GAME_STATE_NONE;
    GameState gameOldState = GameState::GAME_STATE_NONE;  ///< the state before the current one
    SceneID curSceneID = SceneID::Splash;
    std::vector<Ref<SceneObject>> listBtnBack;  ///< back buttons of open screens; these get the back key first
    bool isFirstTimeWorldMap = true;

    // The title menu. Its objects are destroyed when the player leaves it.
    Ref<SceneObject> goSuperMenu;
    std::array<Ref<SceneObject>, 4> splashScreenControlButtons;  ///< two play controls, download bar, status check
    Ref<SceneObject> btnLoad;
    Ref<SceneObject> btnSave;
    bool isClickPlay = false;  ///< the player has left the title menu; until then fixed labels stay English
    DNAStatusSaveLoadWhenEntered enterGameStatus = DNAStatusSaveLoadWhenEntered::NONE;  ///< Nothing reads it.
    SubCheckLoadDataState checkingLoadDataState = SubCheckLoadDataState::CHECKLOADDATA_STATE_NONE;
    bool isConfirmedLoadData = true;  ///< the title menu's cloud action is a load, not a save
    bool isAskedLoadData = false;     ///< Nothing reads it.
    bool haveCloudData = false;       ///< Nothing reads it.

    /// The title menu's three buttons.
    void SuperMenuPlay();
    void LoadFromCloud();
    void SaveToCloud();

    /// Hides the title menu's download bar and status check, and hides or shows its play controls.
    void SwitchStateEnterGameNormal(bool hideAll);

    /// Enters the game when the cloud-sync dialog has ended.
    void OnCheckSaveGameComplete(CheckSaveLoadResult result);

    // ---- ZSystem_StartUp.cpp: from the hub's creation to the title menu ---------------------------------------------

    static inline Static<bool> after_initscene;  ///< a hub was made, so scene 0 is the map and no longer the boot
    static inline Static<std::vector<ModelLOD>> supportedLODs;  ///< what this device shows of a zombie model
    static constexpr std::array defaultLODs{ModelLOD::Hi};      ///< for models that have no levels of their own

    ePaymentStore paymentStore = ePaymentStore::GoogleStore;
    bool isGameLogoShowing = true;
    bool IsNewRegisterUser = false;  ///< no session was stored at start; a cloud load clears it
    bool isMaxRank = false;          ///< there is no quest level above the player's
    int maxHeapSize = 0;             ///< the device's memory in MB. Nothing reads it.
    float orginalAspect = 0;         ///< screen width by height at start. Nothing reads it.
    std::string buildVersionStr;
    int buildVersion = 0;  ///< the version without its points: 1.2.3 is 123
    std::string advertisingId;
    Ref<ZMiniLoading> loadingCDNController;  ///< the title menu's download bar

    /// Starts the outside services and the download of the configuration; the logo calls it once.
    void init_sdks();
    void InitABTesting();
    void LoadStaticBuildConfigs();

    /// Chooses `supportedLODs` and the physics step by the device's class.
    static void CheckSystemInfo();
    static bool isLowMemory();
    static PermissionLanguage getCrtSystemLanguage();

    /// "dataVersion" of the built-in text "Utils/" + `fileName`; none when there is no such text.
    static std::optional<std::string> LoadVersion(std::string_view fileName);

    // ---- ZSystem_Defaults.cpp: a new player -------------------------------------------------------------------------

    /// Gives the profile a new player's values; a load then overwrites what it finds.
    void InitDataPlayerDefault();

    /// Every gun of the table by picture name, with no parts of any skin.
    static OrderedMap<std::string, SkinData> InitDefaultGunSkin();

    /// Replaces `stock` with none of each boost.
    void InitDefaultBoost(OrderedMap<BoostItems, int>& stock);

    /// Makes the free openings of every loot box available again.
    void ResetFreeBoxTime();

    // ---- ZSystem_EnterGame.cpp: the work that is done once on entering the game -------------------------------------

    /// `EnterGameTrigger` asks for the work of entering the game; the loading step `CallEnterGameTrigger` then does it.
    void EnterGameTrigger() { _callEnterGameTrigger = true; }
    void CallEnterGameTrigger();

    /// Has the player wear the first armour owned.
    void FixedWrongEquipWeapon();

    /// Switches the second tutorial on as soon as the map is idle.
    void ActiveTutorialInviteFriends();

    // ---- ZSystem_Pause.cpp: stopping time, the background, quitting and restarting ----------------------------------

    static inline Static<std::vector<std::string>> keepObjects;  ///< names of root objects that survive a restart

    bool isGamePaused = false;            ///< Nothing reads it.
    float curTimeScale = 1;               ///< what `ResumeGame` restores
    std::int64_t playingTimeInMin = 0;    ///< minutes played in all runs of the game; saved
    double realTimeStartPlayingGame = 0;  ///< real time up to which play has been added to `playingTimeInMin`

    /// Stop and restore game time; neither acts in a PvP battle.
    void PauseGame();
    void ResumeGame();
    bool isInPvpBattle();

    /// Adds the time played to `playingTimeInMin`, once a whole minute has passed.
    void CheckUpdateTimePlayingGame();

    void AskToExitGame();

    /// Saves, unless the first tutorial forbids it, and quits.
    void DoPreApplicationQuit();
    void ApplicationQuitWithoutSaveData(float delay);

    /// Tears everything down, the hub too, and boots again.
    void RestartGame(float waitingTime);

    // ---- ZSystem_Language.cpp ---------------------------------------------------------------------------------------

    static const std::array<std::string_view, 16> langspritename;  ///< flag sprites by `Country_Use_Lang`

    Ref<SceneObject> goLangChoose;
    Ref<SceneObject> goGameLogo;              ///< hidden while the language chooser is open
    std::vector<Ref<SceneObject>> arrLangOB;  ///< the chooser's entries by `Country_Use_Lang`; entry 0 confirms
    Ref<SceneObject> goOver;                  ///< marks the chosen entry
    Ref<Label> lbLang;
    Ref<Sprite> langFlag;
    Ref<Label> lbAcceptBtn;
    bool IsOnLanguageChooseState = false;
    std::string countryAutoDetect;  ///< the device's country; empty until it was looked up
    bool isAutoCountry = false;     ///< the look-up of the country has answered
    bool isLoadedCountry = false;   ///< the local load has read the language

    /// The language of every text.
    Country_Use_Lang langUseByCountry() const;

    /// The language that the profile's country code names; `None` for any other code.
    Country_Use_Lang GetCurrentLangFromUserInfo() const;

    /// Opens the language chooser.
    void ChooseLangClick();

    /// A click on an entry of the language chooser. Without an entry it only refreshes the title menu.
    void LangClick(Ref<SceneObject> entry);
    void RefreshSuperMenuLang(std::string_view nameCountry, Country_Use_Lang lang);

    /// Only stores the language.
    void ChangeLang(Country_Use_Lang lang);

    /// Takes the language of the looked-up country, when the profile has no country yet.
    void ResetLang(std::int64_t timeGet);
    void RefreshAllLabelInGuiManager();

    // ---- Change events: each is raised after the profile was written; subscribers read the new value ----------------

    Event<> GamemoneyChange;      ///< cash changed, and the amount floats up on screen
    Event<> GamemoneyChangeInvi;  ///< an event ending in "Invi" refreshes labels, but shows no amount
    Event<> PaymoneyChange;
    Event<> PaymoneyChangeInvi;
    Event<> PvPMedalChange;
    Event<> PvPMedalChangeInvi;
    Event<> LazyEventTokensChange;
    Event<> SkinPartChange;
    Event<> CurrSkullChange;
    Event<> LevelChange;
    Event<> LevelPvPChange;
    Event<> XPChange;
    Event<> XPPvPChange;
    Event<> APChange;
    Event<> MaxAPChange;
    Event<> GrenadesCountChange;
    Event<> AidKitCountChange;
    Event<> BoostItemChange;           ///< grenades, aid kits or boosts were added visibly
    Event<> InventoryBoostItemChange;  ///< the stock or the trial battles of a boost changed
    Event<> InventoryChange;           ///< a gun was gained
    Event<> EquipedItemsChange;
    Event<> ArmorItemChange;
    Event<> AmmoChange;
    Event<> GunUpgradesArrived;
    Event<> idGunSaleChange;
    Event<> idBoostSaleChange;
    Event<> DicMissionChange;    ///< the local load read the mission points
    Event<> DoneToLoadGameData;  ///< the world map is shown for the first time
    Event<> QuestComplete;       ///< any kind of quest was completed or claimed
    Event<> UnlockDailyQuest;
    Event<> ResetDailyQuest;
    Event<> ResetEventQuest;
    Event<> AchievementComplete;
    Event<> FirstEndlessMission;
    Event<> FirstChallengeMission;
    Event<> CheckPromoNotification;
    Event<bool> StarterPromoOffer;  ///< a starter promotion has begun or comes up again; true: with its dialog
    Event<> ActivityNotifications;
    Event<> NewFriendNotifications;
    Event<> OnZombieQualityChanged;

    /// Other classes raise a change event only through these.
    void CallQuestComplete() { QuestComplete.Raise(); }
    void CallUnlockDailyQuest() { UnlockDailyQuest.Raise(); }
    void CallResetDailyQuest() { ResetDailyQuest.Raise(); }
    void CallResetEventQuest() { ResetEventQuest.Raise(); }
    void CallNewFriendNotifications() { NewFriendNotifications.Raise(); }
    void CallAchievementComplete() { AchievementComplete.Raise(); }
    void CallFirstEndlessMissionComplete() { FirstEndlessMission.Raise(); }
    void CallFirstChallengeMissionComplete() { FirstChallengeMission.Raise(); }
    void CallCheckPromoNotification() { CheckPromoNotification.Raise(); }
    void CallDoneToLoadGameData() { DoneToLoadGameData.Raise(); }
    void CallGunUpgradesArrived() { GunUpgradesArrived.Raise(); }
    void CallInventoryBoostItemChange() { InventoryBoostItemChange.Raise(); }
    void CallLazyEventTokensChange() { LazyEventTokensChange.Raise(); }

    // ---- ZSystem_Currencies.cpp: gold, cash, medals, tokens and other counters --------------------------------------

    /// Each setter raises its change event. Negative cash is not stored.
    int payMoney() const;
    void SetPayMoney(int value);
    int gameMoney() const;
    void SetGameMoney(int value);
    int pvpMedal() const;
    void SetPvpMedal(int value);
    int lazyEventTokens() const;
    void SetLazyEventTokens(int value);
    int grenadesCount() const;
    void SetGrenadesCount(int value);
    int aidKitCount() const;
    void SetAidKitCount(int value);
    int currSkull() const;
    void SetCurrSkull(int value);

    /// Add, or spend with a negative value, and show the amount. A spend that falls short changes nothing, opens the
    /// not-enough dialog and answers false: give goods only on true.
    bool AddPayMoney(int value);
    bool AddGameMoney(int value, int openNotEnoughPopupFrom = -1);
    bool AddPvPMedal(int value);
    bool isSpentGoldSuccess = false;      ///< whether the last gold spend worked. Nothing reads it.
    bool isSpentPVPMedalSuccess = false;  ///< Nothing reads it.

    /// Opens the not-enough dialog for this whole price, unless it is open. It never charges, whatever the balance.
    void ShowNotEnough(PriceType currency, int price, int openNotEnoughPopupFrom = -1);

    /// Add without showing the amount.
    void AddPayMoneyInvi(int value);
    void AddGameMoneyInvi(int value);
    void AddPvPMedalInvi(int value);

    /// Here and below, `invi` hides the floating amount. A spend that falls short answers false and opens no dialog.
    bool AddLazyEventTokens(int value, bool invi);
    void UpdateGrenades(int value, bool invi);
    void UpdateAidKit(int value, bool invi);
    void AddSkinPart(int gunid, int skinid, int number, bool invi);

    /// Bought goods for the running mini-events: tickets go to all of them, gacha tickets to those of the
    /// `form`, tokens to those of form 1.
    void AddMonkeyEventTiketsFromIAP(int value, bool invi);
    void AddMonkeyEventGachaTicketFromIAP(int value, MiniEventForm form);
    void AddMonkeyEventTokensFromIAP(int value, bool invi);

    /// A battle's tokens go to the current week's mini-event, its kills to the running mini-events of form 3.
    void AddMonkeyEventTokensFromBattle(int value, bool invi);
    void AddMonkeyEventZombieKillFromBattle(int value);

    /// Pays the substitute for a reward gun that the player already owns.
    void ConvertGunToRewards(Row<ItemConfig> itemConfig);

    // ---- ZSystem_Prices.cpp: paying in the currency that a table names ----------------------------------------------

    /// Whether the balance covers the price. False for a type that is no currency.
    bool CanPay(PriceType currency, int price) const;

    /// Spends as `AddPayMoney` and its like do: give goods only on true.
    bool Pay(PriceType currency, int price);

    // ---- ZSystem_Levels.cpp -----------------------------------------------------------------------------------------

    /// Each setter raises its change event. Loads call them too, so none of them makes the player rise but `SetXP_pvp`.
    int level() const;
    void SetLevel(int value);
    int XP() const;
    void SetXP(int value);
    int level_pvp() const;
    void SetLevel_pvp(int value);
    int XP_pvp() const;
    void SetXP_pvp(int value);

    /// Rises for as long as `XP` pays for it, then refills the energy and saves. Called after each change of `XP` but
    /// that of a load.
    void SpendXPOnLevels();
    /// None at a level that nobody leaves.
    std::optional<int> XPForNextLevel() const;

    /// The player reaches this level: it counts for quests, opens what comes with it, and is greeted on the region map.
    void RiseToLevel(int value);

    int goldOfNewLevels = 0;                    ///< paid for those that the rank-up popup is still to greet
    int headShotPlusGold = 0;                   ///< cash for a head shot; follows the level. Nothing reads it.
    bool isReadyToHandleChallengeMode = false;  ///< the world map was shown, so a new level may grant free plays

    // ---- ZSystem_Energy.cpp -----------------------------------------------------------------------------------------

    /// The energy of World Ops and of PvP; none until the season server has answered.
    std::optional<ActionPoint> worldOpsAp;
    std::optional<ActionPoint> pvpAp;

    Row<ActionPoint> GetObjAP(ActionPointType type);
    int GetCurAP(ActionPointType type) const;
    int GetMaxAP(ActionPointType type) const;
    bool IsAPFull(ActionPointType type) const;
    bool IsAPEnough(int amount, ActionPointType type) const;

    /// Each of these saves the energy pools and raises `APChange`. A spend that falls short answers false.
    bool DecreaseAP(int amount, ActionPointType type);
    void IncreaseAP(int amount, ActionPointType type);
    void IncreaseAPForceMax(int amount, ActionPointType type);
    void IncreaseFullAP(ActionPointType type);

    /// Refill the energy that is due by now; the world map's timer calls them.
    void UpdateAP();
    void UpdateWorldOpsAP();
    void UpdatePvPAP();

    /// After a load: gives the profile the energy pools that the table lists, refills what is due and saves them.
    void ApplyMissingTypeFromData();
    void SaveAPLocal();

    // ---- ZSystem_Boosts.cpp: stock and trials -----------------------------------------------------------------------

    /// The boosts chosen for the next battle, by `BoostItems`.
    std::array<bool, static_cast<std::size_t>(BoostItems::Count)> curBoostItemUsed{};
    std::vector<BoostItems> boostUsedInBattle;  ///< the boosts of this battle that were paid with a trial battle

    /// `NoLimitBullet`, `NeverReload`, `DoubleGold` and `NeverRepair` are owned for good: a second adds nothing, and
    /// using one takes nothing.
    void AddBoostItems(BoostItems boost, int amount, bool invi);

    /// Adds by the id of a shop item: 10 to 17 are the boosts, 20 grenades, 21 aid kits.
    void AddBoostItems(int itemID, int amount, bool invi);

    /// Uses a boost for a battle, from the stock or else from its trial battles; false when there is too little.
    bool SubBoostItems(BoostItems boost, int amount);
    bool CheckHaveBoostItems(BoostItems boost) const;

    /// How many of a boost the player holds, not counting trial battles.
    int GetRemainBoostItemValue(BoostItems boost) const;
    /// Whether it is a lasting boost that was bought, not one that is only tried.
    bool IsBoostOwnedForGood(BoostItems boost) const;

    /// A boost on trial for a number of battles. Only the four boosts that are owned for good have trials.
    int GetTimeOfTrialBoost(BoostItems boost) const;
    void AddBoostItemTrial(BoostItems boost, int amount);
    bool SubBoostTrial(BoostItems boost, int amount);

    /// A boost on trial for a time. The screen that shows the trial ends it; a boost that was bought meanwhile stays.
    void AddBoostItemTrial(BoostItems boost, int day, int hour, int minute, eBoostTrialReason reason);
    void EndBoostItemTrial(BoostItems boost, std::string_view desc);

    /// Turns every trial by time into three trial battles.
    void CheckChangeToNewTrialRule();

    /// Has the pre-battle screen take back the boosts that were chosen and not used.
    void CheckReStoreBoostIfUnused();

    static std::string GetBoostName(BoostItems boost);
    static std::string GetBoostNameById(int itemID);

    // ---- ZSystem_Guns.cpp: owning and equipping guns, skins and gloves ----------------------------------------------

    /// The campaign record of a gun with these part levels; none for an unknown gun. Every gun record that the hub
    /// gives is worked out once and shared by all who ask: `Clone` it to change it.
    Row<UpgradeWeaponRecord> GetGunWithParts(const InfoGun& gun);

    /// The record of a gun with every part at level 1, as missions lend it.
    Row<UpgradeWeaponRecord> GetLentGun(int gunId);

    /// The gun that the current kind of mission uses in a slot, with its part levels worked in; may be none.
    Row<UpgradeWeaponRecord> GetCurEquipedGun(int indexEquip);

    // Each of these may give none.
    Row<UpgradeWeaponRecord> GetCurEquipedGunBattle(int indexEquip);  ///< the player's own gun in that slot
    Row<UpgradeWeaponRecord> GetCurEquipedGunTrial(int indexEquip, int gunId);
    Row<UpgradeWeaponRecord> GetOwnedGunConfigById(int gunid);
    static Row<UpgradeWeaponRecord> GetDefaultGun();  ///< the first rifle, without parts

    /// Puts a gun into a slot; the first slot's fights. The gun that leaves it moves to the other slot, when that is
    /// empty or held the new one.
    void EquipedItems(int indexEquip, int curItemID);
    void EquipedPVPItems(int indexEquip, int curItemID);
    void SwitchItemsEquiped();

    bool CheckHaveGun(int idGun) const;
    bool IsOwnedTheFirstShotgun(int shotgunid) const { return CheckHaveGun(shotgunid); }

    /// Hands over a gun that was bought, won or given, with so many bullets or else ten full clips. Whoever has it
    /// gets what replaces it instead (`ConvertGunToRewards`), and the answer is false.
    bool GiveGun(int gunId, std::optional<int> bullets = {});

    /// Gains a gun; a lower level never replaces a higher one.
    void InventoryUpdate(int itemID, int gunLevel);

    /// Makes a gun available to buy.
    void UnlockItemGun(int idGun);

    /// Gives a gun to whoever lacks it and, unless `skin` is 0, one part of that skin, which the gun then wears.
    void UnlockGunByEvent(int idGun, int skin);
    void UnlockGunByEvent(std::string_view picName, int skin);

    /// Gives a whole skin without its gun.
    void UnlockGunSkinOnly(std::string_view picName, int skin);
    /// Whether the player has all parts of the skin.
    bool IsOwnSkin(std::string_view gunName, int skin) const;

    void UnlockGlove(std::string_view glovename);
    bool IsOwnGlove(std::string_view glovename) const;

    /// Reports the collector's achievement for each region, up to this one, whose guns are all owned. -1 stands for
    /// the active region.
    void GunCollectorChecking(int currentRegionId);

    /// The gun and the boost that are on sale. Each setter raises its change event.
    int idGunSale() const;
    void SetIdGunSale(int id);
    int idBoostSale() const;
    void SetIdBoostSale(int id);

    /// Whether this gun is on sale now. Asking ends a sale whose time is over.
    bool IsGunSale(int id);

    // ---- ZSystem_GunUpgrades.cpp: parts, their deliveries, and heat -------------------------------------------------

    /// Pays for the next level of a part; with `checkOnly` it only answers whether it could. Cash may order a delivery,
    /// which is never paid twice: gold skips its wait, and after its arrival any currency collects it for nothing.
    /// `Unknown` always gives the level for nothing. The price floats up at `button`, which may be none.
    bool UpgradeGun(Row<InfoGun> gun, GunPartType part, Ref<SceneObject> button, PriceType priceType, bool checkOnly);

    /// Reports the achievement when every part is at its highest level.
    void GunMasterChecking(Row<InfoGun> gun);

    /// Marks the deliveries that are due as arrived; called every frame.
    void UpdateDeliveryTime();

    /// The first gun with a part to collect, or -1.
    int CheckUpgradesArrived() const;

    /// How overheated a gun is, by its stored heat or by a heat in percent. `percentDam` gets the share of its damage
    /// that the gun still deals.
    LevelOverHeat GetOverHeatLevel(int gunID, int& percentDam) const;
    static LevelOverHeat GetOverHeatLevel(int gunID, int& percentDam, int percentProgress);
    /// Nothing heats a gun.
    void IncreaseOverheat(const OrderedMap<int, int>& /*dicBulletCount*/) {}

    // ---- ZSystem_Ammunition.cpp -------------------------------------------------------------------------------------

    /// The size of the gun's clip; 0 for an unknown gun.
    static int GetCurBulletGun(int idGun);

    /// The bullets in the clip after a reload: always a full one.
    static int ReloadAmmo(int /*currentBullet*/, int clipSize, int /*idGun*/) { return clipSize; }
    void AddBulletGun(int idGun, int bulletAdd);

    /// Buys one clip, or says in a box that the money is short.
    void BuySomeBullet(int idItem);
    bool CheckCanBuySomeBullet(int idItem) const;

    // ---- ZSystem_Missions.cpp: the chosen battle, its record, and the map's mission points --------------------------

    MissionType missiontype = MissionType::Normal;
    int curMissionSelect = 0;  ///< a position in `UserData::dicMission`
    int curRegionBattleId = 0;
    int curBattleCrossbowTrial1 = 0;  ///< targets
    int curBattleCrossbowTrial2 = 0;  ///< zombies
    int curBattleCrossbowTrial4 = 0;  ///< bull's-eye
    int BackupTrialMissionId = 0;     ///< the profile's trial mission while another is played in its place
    bool isShowRate = false;          ///< the map is to ask for a rating
    bool isAskToSyncCloud = false;    ///< the map is to propose the cloud sync
    bool isEasyPriority = false;      ///< the next call of `AddMissions` takes only easy battles

    /// The chosen mission. Its battle id is 0 when the chosen battle has no record.
    MisssionInfo GetCurMissionSelect();

    /// Where the player stands in the chosen battle; 1 when it has no record.
    int GetPlayerPosIndex();

    /// The kind of the current region's mission; `None` without a region.
    RegionMissionType GetCurRegionMissionType();

    /// The battle record for a kind of mission; `None` is the current kind. Most kinds give their chosen battle
    /// whatever the id. May be none.
    Row<BattleConfig> GetConfigByID(int battleId, MissionType kind = MissionType::None);
    static Row<BattleConfig> GetMainMissionBattleConfigById(int battleid);

    /// The zombie table of the current kind of mission.
    Row<ConfigZombie> GetConfigZombie() const;

    /// Of a mission of the world map. Whether any battle has a boss says its row: `BattleConfig::bossID`.
    static bool IsBossMission(MisssionInfo mission);
    static bool IsUseNew100LevelDesign() { return false; }

    /// The map position of the mission that the first tutorial plays.
    int GetIDBattleTutorial();

    /// Adds the missions that the world map lacks. False when it is to hold none.
    bool FillMapWithMissions();
    /// Adds up to so many: first those that wait for their area of the map, then the next of the battle table.
    void AddMissions(int count);
    void AddMissionToData(int battleInfoID, int iconID, int idPosition);
    std::vector<int> listCurPosMission() const;  ///< map positions in use

    /// `keyRemove` is a mission point's map position. `RemoveAfterEndMission` marks that point as started,
    /// `RemoveMission` books it as played.
    void RemoveAfterEndMission(int keyRemove);
    void RemoveMission(int keyRemove);

    /// Reads the mission points' positions from the tables again. Of two points on one position, the first stays.
    void ReloadConfigMissions();

    // ---- ZSystem_Endless.cpp ----------------------------------------------------------------------------------------

    Date battleEndlessLasttime;  ///< local; when the last endless battle was entered
    int battleEndlessPlayedPerDay = -1;

    void UnlockEndlessMission();

    /// Lets the bonus of every wave be earned again.
    void RefreshEndlessWaveReward();

    /// Records that `RefreshEndlessWaveReward` is next due a week after `realDateTime`.
    void UpdateRealTimeToRefreshRewardsEndless(Date realDateTime, bool applyWithCheat);

    // ---- ZSystem_Challenges.cpp -------------------------------------------------------------------------------------

    int curChallengeSelect = 0;  ///< `ID` of the chosen challenge
    ChallengeDif curChallengeDiffSelect = ChallengeDif::Easy;
    int playedChallengeModeCounterPerday = 0;  ///< saved
    int boughtChallengeTurnCounterPerday = 0;  ///< saved

    /// Challenge mode is switched off.
    static bool CM_IsActive() { return false; }

    /// Draw a challenge: for every gun, another one for one gun, or for the guns without a valid one.
    void CreateChallengeMission();
    void CreateChallengeMission(int gunid);
    void CreateMissingChallengeMission();

    /// A gun's challenge and its description; -1 and the empty text for a gun that has none.
    int GetCurrentChallengeMissionId(int gunid) const;
    std::string GetChallengeMissionDes(int gunid) const;

    /// The chosen challenge and its numbers; none and 0 when there is none.
    Row<ConfigChallengeModeRecord> GetCurChallenge() const;
    int GetCurPieceNum(ChallengeDif difficulty) const;
    int GetDiffStar(ChallengeDif difficulty) const;
    int GetCurChallengeBiasHealth() const;

    /// Grants the free challenge plays, once, when the player has reached the level that opens the mode.
    void ChallengeModeActiveHandler();

    /// Zeroes the day's counts of challenges played and turns bought.
    void ResetTimeChallengeForLogger();

    void CheatNextChallengeMission(int gunid);
    void CheatPreChallengeMission(int gunid);

    // ---- ZSystem_Battle.cpp: what the running battle shares ---------------------------------------------------------

    static inline Static<BattleState> battleState;
    static inline Static<int> countWinMissionCurSection;  ///< missions won in this run

    // Each is none outside a battle.
    Ref<PlayerController> player;
    Ref<InputManager> inputManager;
    Ref<ZombieBase> boss;  ///< none until one is made; the Singer never stands here
    Ref<ZombiePoolManager> zombilePool;
    Ref<SceneObject> sniperBullet;  ///< set while the camera follows a sniper's bullet

    Ref<ObjectPool> meshPool;
    Ref<ObjectPool> explorerPool;  ///< holds the unseen agents that find the way for zombies and the player
    Ref<Template> explorerPrefab;
    Ref<Template> spider_explorerPrefab;
    Ref<Template> explorer_Player;

    // The looks that a running event gives zombies; the battle's loading fills them.
    OrderedMap<int, Ref<Mesh>> zombieEventEquipMesh;  ///< by equipment
    OrderedMap<int, Ref<Material>> zombieEventEquipMaterial;
    OrderedMap<int, Ref<Image>> zombieEventSkinTexture;  ///< by zombie
    OrderedMap<int, FrankensteinSkinData> frankensteinskindata;

    bool isGameStarted = false;
    bool isGameEnded = false;
    bool isGameAskRevive = false;
    bool isOpenIntroNewZombie = false;
    bool isHoldPauseButton = false;        ///< a battle that is won cannot be paused. Nothing reads it.
    bool endBattle = false;                ///< from the map's loading until the next battle starts
    bool useNeverRepair = false;           ///< Nothing reads it.
    int endlessRebornPerMatchCounter = 0;  ///< Nothing reads it.

    // What the last battles leave to tips, offers and quests.
    PreviousBattleStatus previousBattleStatus = PreviousBattleStatus::NONE;
    int crtPassedMissionId = -1;  ///< Nothing reads it.
    int consWin = 0;              ///< wins in a row; saved
    int consWinFullHP = 0;        ///< of these, the last that ended unhurt; saved
    int countLose = 0;            ///< battles lost since the map last offered an easier one
    int countLoseToSale = 0;      ///< Nothing reads it.
    int countLoseToAd = 0;
    int idGunRecommand = 0;  ///< the gun that the last battle suggested; 0 for none

    static constexpr float percentLoseReward = 30;

    /// Makes the player and shows the battle's screens; the battle controller calls it when it is made.
    void Init();

    /// Puts the player, and the point that zombies walk to, where the battle begins.
    void ResetPlayerPos();

    /// Whether the battle is won. Setting it to true plays the win's cut-scene or last-hit effect.
    bool IsWin() const { return isWin; }
    void SetIsWin(bool won);

    bool IsPlayLongRangeMap() const;
    bool IsChinaTownMap() const;
    static bool IsUseZombieSpawnV2(Row<BattleConfig> battle);

    /// The seconds that a zombie takes to enter in this way.
    static float TimePlayZombieAppear(AppearanceType type);

    /// The sum of a branch's skill records; branch 0 is all of them.
    Row<SkillSpAbConfig> GetTotalSkillByBranch(int branch);
    Row<SkillSpAbConfig> GetTotalSkill() { return GetTotalSkillByBranch(0); }
    Row<SkillSpAbConfig> GetTotalIceSkill() { return GetTotalSkillByBranch(2); }
    Row<SkillSpAbConfig> GetTotalFireEnvirSkill() { return GetTotalSkillByBranch(4); }
    static void AddConfig(SkillSpAbConfig& configTotal, const SkillSpAbConfig& config);

    /// The minutes, seconds and hundredths of a duration, each in two digits.
    static std::string ParseMinute(float second);
    static std::string ParseSecond(float second);
    static std::string ParseMilisecond(float second);

    // ---- ZSystem_Settings.cpp: aim, quality and the screen ----------------------------------------------------------

    static constexpr float minSensitivity = 0.1f;
    static constexpr float maxSensitivity = 3;

    /// The aim's sensitivity as it is stored, and as the slider's 0..1.
    float GetSensitivity() const;
    void SetDataSensitivity(float value);
    float GetValueSliderSen() const;
    void SetSensitivity(float valueSlider);

    /// How finely zombies are drawn. Setting it, even to the same value, loads the map again.
    ZombieQuality zombieQuality() const { return _zombieQuality; }
    void SetZombieQuality(ZombieQuality quality);

    std::vector<Ref<Camera>> listCamera3D;  ///< the cameras that show guns in screens
    void SetActiveCameraGun3D(bool isActive);

    // ---- ZSystem_Offers.cpp: which packs are bought, dismissed or still on offer ------------------------------------

    static inline Static<RecommendSytem> recommendSystemType{[] { return RecommendSytem::TYPE2; }};
    static inline Static<int> forcePackIndex{[] { return -1; }};  ///< what the next promo dialog opens; -1 for none
    static inline Static<bool> showNotiForPromoPack{[] { return true; }};
    static inline Static<bool> showPromoPackCurSection;  ///< the starter pack was shown in this run

    int SaleOffTrialGunId = 0;  ///< the gun to offer after its trial; 0 for none
    bool ShowStarterPackOffer = false;
    bool isShowFirstPurchase = false;              ///< Nothing reads it.
    std::shared_ptr<PromoPack> firstPurchasePack;  ///< none until its dialog has built it
    int nextPromo = -1;                            ///< the starter promotion that waits to become current; -1 for none
    double nextPromoTime = 0;                      ///< the game time at which its wait is over
    int specialOfferCurrentId = -1;
    int specialOfferForm2CurrentId = -1;
    std::string fakeRecommendType = "n/a";

    /// Which packs the player has bought or dismissed. `packID` is the id of a promotion, and `packIndex` the index of
    /// one of its packs.
    bool IsBoughtPackInPromoType(int packID, int packIndex, RecommendPackType type) const;
    bool IsBoughtAnyPackInPromoType(int packID, RecommendPackType type) const;
    bool IsBoughtAllPackInPromoType(int packID, RecommendPackType type) const;
    void SetBoughtPackInPromoType(int packID, int packIndex, RecommendPackType type);
    void SetBoughtAllPackInPromoType(int packID, RecommendPackType type);
    bool IsIgnoredPackInPromoType(int packID, int packIndex, RecommendPackType type) const;
    bool IsIgnoredAnyPackInPromoType(int packID, RecommendPackType type) const;
    void SetIgnoredPackInPromoType(int packID, int packIndex, RecommendPackType type);

    /// The packs of a promotion that may still be offered.
    std::vector<Row<RecommendPackRecord>> GetPromoRecommend(int promoType, RecommendPackType type) const;

    /// Whether the player already holds the guns, skins and boosts of a pack, or of a promotion's first pack.
    bool canSkipPromoPack(Row<RecommendPackRecord> pack, Row<ConfigRecommendPackItem> items) const;
    bool IsOfferSkinExistFromUserStock(int checkId, Row<ConfigRecommend> promotions, Row<ConfigRecommendPack> packs,
                                       Row<ConfigRecommendPackItem> items) const;

    /// What the pack with this index holds.
    PromoPack GetPromoPackItemsByPackID(int packID, RecommendPackType type) const;

    /// The gun with this picture name, and the skin that ends an icon's name; -1 for none.
    static int GetGunID(std::string_view sitem);
    static int GetSkinIndex(std::string_view sitem, std::string_view icon);

    /// Changes the player's type only when it is `curUserType`.
    void ChangeUserType(int curUserType, int nextUserType);

    /// The cash pack that is offered for a time after a shortfall; the list holds it or is empty.
    bool IsSpecialCashPackVisible() const;
    std::vector<RecommendPackID> GetSpecialCashPackFromUserData() const;
    static std::vector<RecommendPackID> GetSpecialCashPackFullForCheat();
    void ResetHistorySpecialCashPack();
    int GetCashOfferTypeForStrongestGunInStock() const;
    int GetStrongestGunIdInStock(std::span<const int> excludedIds) const;

    // ---- ZSystem_Gifts.cpp: gifts from outside, and what a new day resets -------------------------------------------

    int enterGiftCodeFailed = 0;                   ///< wrong gift codes entered; saved
    float realTimeLockGiftCode = 0;                ///< real time at which too many of them locked the input; saved
    std::array<double, 3> lastRealTimeFreeSpin{};  ///< real time at which each wheel's wait was last counted down

    /// The profile remembers the last 100 gift codes that were redeemed; letter case counts.
    void AddUsedGiftCode(std::string_view code);
    bool CheckUsedGiftCode(std::string_view code) const;

    /// Grants the gold that an offer wall reports. On the map, a box tells the player of it.
    void ApplyResponseGoldFromOfferWall(std::string_view offerwallProvider, int balance);

    void CheckNotificationReward() {}

    /// Whether some wheel has fewer free spins than it can hold.
    bool IsNeedCheckFreeSpin() const;

    /// Both end every wheel's wait; `ResetFreeSpin` also leaves one free spin on each.
    void SetFreeSpinInNewDay(bool firstPlay);
    void ResetFreeSpin();
    void SetFreeVideoWatched(int value);

    /// On a new day, forgets that the event popup was to be skipped.
    void CheckNewDayLocal();

    // ---- ZSystem_NewDay.cpp -----------------------------------------------------------------------------------------

    /// Begins the day once the player's date has reached it: the tasks, tickets, videos, spins and free boxes of
    /// the day are there again, and the world map offers the day's rewards. Asked in every frame, it waits until the
    /// player is on the world map or in the crossbow event, and does nothing without the server's time. What the day
    /// before or a former event still owes is paid first.
    void BeginDayIfNew();

    // ---- ZSystem_Profile.cpp: fields of the profile as they are, and counters that are saved beside it --------------

    int levelQuestMission() const;
    void SetLevelQuestMission(int value);
    int tapjoyMoney() const;
    void SetTapjoyMoney(int value);
    int moneyGameRewardLimit() const;
    void SetMoneyGameRewardLimit(int value);
    int dayFirstGetGift() const;
    void SetDayFirstGetGift(int value);
    int countLastDayGift() const;
    void SetCountLastDayGift(int value);
    int dayGetFreeFB() const;
    int numPeopleInvited() const;
    bool isReceiveGoldInvited() const;
    void SetIsReceiveGoldInvited(bool value);
    bool isReceiveGoldLiked() const;
    void SetIsReceiveGoldLiked(bool value);
    bool isFirstInvited() const;
    void SetIsFirstInvited(bool value);

    /// The game-services id, else the device's.
    std::string GetUserId() const;
    bool isPaidUser() const;
    void UpdatePvPPainPoint(int delta);

    int playingSession = 0;  ///< starts of the game
    int playingFailed = 0;   ///< battles lost
    int sessionPlayingGamePerDay = 0;
    std::int64_t timeToPlayingGameRecordOnceAtBeginning = 0;
    std::int64_t lastplayinglocaltime = 0;
    bool isPurchasedGold = false;
    int purchasedCount = 0;
    std::string prevPurchased;
    bool isUsedRestoreNonConsumablePurchaseInThisDevice = false;
    int popupRequestLoginFacebookTimelifeCounter = 0;

    /// Totals for analytics: each operation adds to the `trk_` field of its name, and ignores an amount below 1.
    void IncreaseTrackingTotalGoldsReceive(int amount);
    void IncreaseTrackingTotalCashesReceive(int amount);
    void IncreaseTrackingTotalGrenadesReceive(int amount);
    void IncreaseTrackingTotalAidKitReceive(int amount);
    void IncreaseTrackingTotalEndlessPlayedCounter(int amount);
    void IncreaseTrackingTotalChallengePlayedCounter(int amount);
    void IncreaseTrackingTotalMainMissionPlayedCounter(int amount);
    void IncreaseTrackingTotalGrenadesUsed(int amount);
    void IncreaseTrackingTotalAidKitUsed(int amount);
    void IncreaseTrackingTotalSkipQuest(int amount);
    void IncreaseTrackingTotalCompletedDailyQuest(int amount);
    void IncreaseTrackingTotalReviveCounter(int amount);
    void IncreaseTrackingSessionPerDay(int amount);

    int trk_totalGolds = 0;
    int trk_totalCashes = 0;
    int trk_totalGrenades = 0;
    int trk_totalAidKits = 0;
    int trk_totalEndlessPlayedCounter = 0;
    int trk_totalChallengePlayedCounter = 0;
    int trk_totalMainMissionPlayedCounter = 0;
    int trk_totalGrenadesUsed = 0;
    int trk_totalAidKitUsed = 0;
    int trk_totalSkipQuest = 0;
    int trk_totalCompletedDailyQuest = 0;
    int trk_totalRebornCounter = 0;
    int trk_totalSessionPerDay = 0;
    std::int64_t trk_timeSpanToEnterGame = -1;  ///< local start of the day that `trk_totalSessionPerDay` counts, or -1

    // ---- ZSystem_LocalSave.cpp: the profile in the preferences ------------------------------------------------------

    // "game/profile/README.md" lists the moments at which the game saves.

    bool isGameResourceChanged = false;  ///< `MarkChanged` was called, and `SaveGame` has not written since
    bool isDataLoadOK = false;           ///< while it is false nothing is saved, so a damaged save is never overwritten

    /// Notes that the profile has changed, for the next `SaveGame`. The hub's own setters do so themselves.
    void MarkChanged() { isGameResourceChanged = true; }

    /// Marks the profile as changed and saves it now: the call after anything that the player must not lose.
    void SaveChange();

    /// Saves the profile if it is marked as changed: on the device, and in the cloud when it is synchronised.
    void SaveGame();

    /// Writes the whole profile on the device, changed or not, and answers whether it did. Unless forced, it refuses at
    /// the tutorial steps from which a story could not go on after a restart.
    bool SaveGameLocal(bool forceSave = false);

    /// `SaveGameLocal` before the game quits or goes to the background, unless the first tutorial is unfinished.
    void SaveOnTheWayOut();

    /// Reads what is stored over the profile. A damaged entry is reported to the player and answers false.
    bool LoadGameLocal();

    /// Resets the running event's fields and reads them under its keys.
    void LoadEventDataInfos();

    /// Deletes the main entries of the save and gives the profile a new player's values.
    void ClearDataLocal();
    void ClearData() { ClearDataLocal(); }

    // ---- ZSystem_CloudSync.cpp: asking the player to load or save the cloud copy ------------------------------------

    // Level, gold and cash of the cloud copy; -1 is unknown.
    int crtLevelOnCloud = -1;
    int crtGoldOnCloud = -1;
    int crtCashOnCloud = -1;
    bool isLoadCloudBefore = false;  ///< the profile came from the cloud during start-up

    /// Takes the cloud copy's level, gold and cash from the server's answer.
    void HandleResponseAskUserData(int code, const FBDecode& reply);

    /// Ask the player whether to load the cloud copy, or to save over it. The actions hide the box themselves.
    void DetectDataOnCloudAndAskUser(Handler<> yesAction, Handler<> noAction);
    void AskUserToSaveDataToCloud(Handler<> yesAction, Handler<> noAction);

    /// A rank in its colour, as the questions about the cloud copy show it.
    static std::string GetTextSpecialRank(int number);

    /// Saves to the cloud, shows the outcome and then hands the result code to `callback`.
    void QuickSaveGameOnCloud(DISPLAY_TYPE displayType, Handler<int> callback = {});

    /// Loads the cloud copy, then enters the game from the title menu or, with `callFromIG`, restarts it.
    void QuickEnterGameByLoadDataFromCloud(bool callFromIG, Handler<> callback = {});

    /// Remind a player whose profile is not synchronised of the cloud. After one, none comes for five minutes.
    void QuickRemindSyncDataWhenCompleteBattle();
    void QuickRemindSyncDataWhenShoppingSuccessful();
    Routine QuickRemindSyncDataWhenShoppingSuccessful_WithDelay(float delay);
    bool isTempBlockRemindSyncData();

    /// Signs in when needed, asks for the cloud copy's numbers and opens the sync screen, or says that none came.
    void QuickRemindUserSyncData(Handler<> failCallback = {});

    // ---- ZSystem_Network.cpp: whether the game is online ------------------------------------------------------------

    bool waitForCheckingInternet = true;  ///< no check has ended yet
    bool isAuthenNetwork = false;         ///< a sign-in page answered in place of the content server

    /// The last check of the content server passed, and the device has a connection.
    bool isNetworkAvailable() const;
    void SetIsNetworkAvailable(bool passed);

    /// Whether the device has a connection, whatever the checks found.
    static bool HasInternetStatus();

    /// "ONLINE" or "OFFLINE".
    std::string getNetworkStatus() const;

    /// Checks the content server at start. The check fails on a wrong answer, and at once when no server is set.
    Routine CheckInternetConnection();

    /// Checks the content server anew and tells `callback` whether it is alive. `QuickCheckNetworkShell` runs the
    /// routine on the hub, for callers that may go away meanwhile.
    Routine QuickCheckNetwork(Handler<bool> callback);
    void QuickCheckNetworkShell(Handler<bool> callback);

    /// Runs `callback` when online, and else says in a box that a connection is needed.
    void ExecuteFunctionWithNetworkStatus(Handler<> callback);

    // ---- ZSystem_ServerTime.cpp: the game server's clock and configuration ------------------------------------------

    std::int64_t serverTimeStartPlayingGame = 0;  ///< the first server date ever seen; saved
    int playingTimeInDay = 0;                     ///< whole days since that date; saved
    bool isAccountAllowCheat = false;             ///< the server names this account as a tester's

    /// Asks for the remote configuration, and with it the time.
    void AskServerAtBeginning();
    void GetServerTimeOnly();

    /// Sets the date of the daily bonus and the day counters from a time text.
    void InitWithServerTime(std::string_view timeText);

    /// The player's date and time: the game server's clock, read in the device's zone. Until the server has told its
    /// time it is the device's. Each day of the game begins at the midnight of this clock.
    Date PlayersNow() const;
    Duration LeftOfPlayersDay() const;

    // ---- ZSystem_StartUpContent.cpp: the configuration bundle and the fixed bundles ---------------------------------

    std::string dataControlVersion;              ///< the server folder of the configuration bundle
    Ref<Bundle> binaryController;                ///< the configuration bundle, searched first for tables; may be none
    bool isCompletedDownloadConfigCtrl = false;  ///< Nothing reads it.

    /// Fetches the configuration bundle, then starts the remote configuration and the fixed bundles.
    Routine DownloadBinaryData();

    /// Fetches the drones' pictures. `action` runs whether or not the download succeeded.
    void StartDownloadDroneAtlasBundle(Handler<> action = {});

    // ---- ZSystem_Downloads.cpp: pictures and data of single items, fetched when first needed ------------------------

    /// `failCallback` gets 0 while the item is being fetched, 1 when it is at hand or the game is offline, and -1 when
    /// no bundle came. Before the list of bundles is loaded it gets -1 at once and the download goes on all the same;
    /// only a skin's request is always answered once. A silent request starts even offline.
    void RequestDownloadGunImageFromCDN(std::string gunImage, Handler<> successCallback, Handler<int> failCallback,
                                        bool silentDownload = false);
    void RequestDownloadGunAnimDataFromCDN(std::string animName, Handler<> successCallback, Handler<int> failCallback,
                                           bool silentDownload = false);
    void RequestDownloadRegionBGFromCDN(std::string regionBG, Handler<> successCallback, Handler<int> failCallback,
                                        bool silentDownload = false);
    void RequestDownloadSkinFromCDN(std::string spriteName, Handler<> successCallback, Handler<int> failCallback,
                                    bool silentDownload = false);
    void RequestDownloadDroneDataFromCDN(int droneId, Handler<> successCallback, Handler<int> failCallback,
                                         bool silentDownload = false);
    void RequestDownloadEventBannerFromCDN(Handler<> successCallback, Handler<int> failCallback,
                                           bool silentDownload = false);
    void RequestDownloadEventDataFromCDN(Handler<> successCallback, Handler<int> failCallback,
                                         bool silentDownload = false);

    static bool IsGunImageInCache(std::string_view gunImage);
    static bool IsGunAnimDataInCache(std::string_view animName);
    static bool IsRegionBGLoaded(std::string_view regionBG);
    static bool IsSkinInCache(std::string_view spriteName);
    static bool IsLoadAllGoldenSkins();

    /// The atlas that holds a skin's picture; none until that skin was fetched.
    static Ref<Atlas> GetAtlasFromCDN(std::string_view spriteName);

    std::int64_t downloadCDNCurrentProcess = 0;  ///< the bytes that the progress bar shows
    bool isSceneDownloading = false;
    CDNDownloadMap crtMapDownloading = CDNDownloadMap::NONE;

    // The names of the items that are being fetched now.
    std::vector<std::string> gunImageOnDownloadProcess;
    std::vector<std::string> gunAnimDataOnDownloadProcess;
    std::vector<std::string> regionBGOnDownloadProcess;
    std::vector<std::string> skinOnDownloadProcess;
    std::vector<std::string> droneDataOnDownloadProcess;
    std::vector<std::string> bannerOnDownloadProcess;
    std::vector<std::string> eventOnDownloadProcess;

    // ---- ZSystem_DownloadState.cpp: the texts of a download before the map ------------------------------------------

    const std::string& GetDownloadDataLable() const { return downloadExtraDataLabel; }
    std::string GetDescriptionDownloadFake(float time) const;  ///< another one every 3 s

    // ---- ZSystem_Prompts.cpp: notices, and the update, rating and pause boxes ---------------------------------------

    Ref<Label> lbNotify;
    Ref<WidgetTween> tweenAlpha;  ///< fades the notice; its object is the banner
    Ref<SceneObject> goPopup;     ///< the picture popup of the start
    Ref<Picture> popupTex;
    bool isSoftPauseGame = false;  ///< the pause box is up

    /// A fading notice, by English text or by text id.
    void ShowNotify(std::string_view strText);
    void ShowNotify(int idString);
    void NotifyEnd();

    /// Remembers a newer build for the next starts; action 1 forces the update.
    static void SaveLocalSignalRequestUpdateGame(int versionNewest, int action);
    void IsUpdateVisible_OfflineChecking();

    /// Asks the player to update, once in a run and as soon as no battle or loading is in the way.
    void SetAndCheckUpdateNewVerion(bool isforceupdate);

    void ShowRatingGame();
    void OpenStoreToRate();
    void OpenMailToFeedback();
    void OpenNativeFeedback();

    /// The feedback as the server gets it: with level, money, device and player.
    std::string RawStrToServerStr(std::string_view userInputStr, std::string_view emailAddress) const;

    /// Cover the game while an advert or an offer wall is on screen.
    void ShowGamePausedBox();
    void HideGamePausedBox(bool isShowFreeGold = false);

    /// There is no policy screen: `callback` runs at once.
    static void ShowGDPRPolicy(Handler<> callback);

    /// Screens call these when they close and open; there is no banner to follow them.
    void CheckForShowingAd() {}
    void CheckForHidingAd() {}

    /// The picture popup: the wait for its configuration, and its two buttons.
    Routine AutoShowPopup(float time);
    void ClosePopupClick();
    void GoToPopup();

    // ---- ZSystem_Social.cpp: game services and the social network ---------------------------------------------------

    static constexpr int receiveGoldInvited = 20;
    static constexpr int receivCashInvited = 5000;

    Ref<GuiFreeGoldFB> sr_GuiFreeGoldFB;
    int receiveGoldLiked = 0;  ///< the gold promised for liking the page
    std::vector<std::string> listToInviteByUniqueId;
    bool isGrantedFacebookPublishActions = false;
    bool isManualCallLogin = false;

    void OpenAchievement();
    void OpenLeaderBoard();
    void ShowIconFacebookAndGoogle();

    void FBLikeClick();
    void FBAddFriendClick(bool autologin);
    void FBAddFriendBtnClick();
    void FBGetFriendClick();
    void LoginFBSuccessCB();

    // ---- Notes that other classes leave for each other --------------------------------------------------------------

    static inline Static<Row<WeaponSkinRecord>> currentSkinRecord;  ///< the skin on show, or being played for
    static inline Static<bool> useNoticePanelForQuest;
    static inline Static<bool> useMapEffect_Flame;
    static inline Static<bool> useMapEffect_Snow;
    static inline Static<bool> useMapEffect_Cloud;
    static inline Static<bool> useMapEffect_Scanner;
    static inline Static<std::string> AllCampaignName;  ///< the A/B campaigns, for the developer panel

    bool requestShowLevelUpUI = false;  ///< the region map is to show the rank-up popup
    bool showingLevelUpUI = false;
    int adsWatchedCounter = 0;
    std::string oneSignalId;  ///< the player's id at the push service
    std::string logExample;   ///< shown by the log console

    bool isUseCheat = false;  ///< developer mode
    bool isUseCheatPlayerImmortal = false;
    bool isUseCheatEndlessBoostRewardRating = false;
    bool cameraAnim = true;  ///< camera clips may play

    // ---- What other classes own, under the hub's names --------------------------------------------------------------

    void AddArmor() { Armour::AddFirst(*this); }
    int GetCurArmorPriceUpgrade(PriceType& typePrice) const { return Armour::UpgradePrice(*this, typePrice); }
    int GetCurArmorPriceRepair() const { return Armour::RepairPrice(*this); }
    void UpgradeCurrentArmor() { Armour::AskToUpgrade(*this); }
    void UpgradeCurrentArmorOK() { Armour::Upgrade(*this); }
    void RepairCurrentArmor() { Armour::AskToRepair(*this); }
    void RepairCurrentArmorOK() { Armour::Repair(*this); }
    Colour GetColorArmor(std::string& hpShow) const { return Armour::Tint(*this, hpShow); }

    BoostMonitor boostMonitor{*this};
    void BoostMonitor_Receive(BoostItems boost, std::string_view reason) { boostMonitor.Receive(boost, reason); }
    void BoostMonitor_Remove(BoostItems boost, std::string_view reason) { boostMonitor.Remove(boost, reason); }
    void LoadBoostItemToTracker(std::string_view origin) { boostMonitor.BeginHistories(origin); }
    void SetValueBoostItemToTracker(BoostItems boost, std::string_view fromfeature, int value) {
        boostMonitor.NoteChange(boost, fromfeature, value);
    }
    void GetValueBoostItemToTracker(BoostItems boost, std::string_view fromfeature, int value) {
        boostMonitor.NoteUse(boost, fromfeature, value);
    }
    std::string GetBoostItemLogFromTracker(BoostItems boost, int endValue) {
        return boostMonitor.EndHistory(boost, endValue);
    }
    void CheckProblemBoostItemWhenLocalSave() { boostMonitor.ReportWhatRanOut(); }
    void ActionWithBoostProblem(BoostItems boost) { boostMonitor.ReportHistory(boost); }
    static void CheckBackupDataBoostProblem() { BoostMonitor::SendKeptHistories(); }
    static void HandlePushLogToServer_BoostItemMonitor() { BoostMonitor::SendKeptReports(); }

    std::string GetUrlEventBundle() const { return EventBundles::NameForPlayer(*this); }
    void DownloadEventInWorldMap() { EventBundles::DownloadEvent(*this); }
    void DownloadMonkeyEventInWorldMap() { EventBundles::DownloadCrossbowEvent(*this); }
    void DownloadPvPInWorldMap() { EventBundles::DownloadPvP(*this); }
    void DownloadPVPData() { EventBundles::DownloadPvPWithScene(*this); }
    void LoadEventBundle() { EventBundles::LoadEvent(*this); }
    void LoadMonkeyEventBundle() { EventBundles::LoadCrossbowEvent(*this); }
    void DownloadResourceForEvent(std::string mapIcon, std::string eventItemIcon) {
        EventBundles::DownloadIcons(*this, std::move(mapIcon), std::move(eventItemIcon));
    }

    void AskSmartInviteUser(std::string_view ownSocialId) { Invites::CountNewFriends(*this, ownSocialId); }
    static void RegisterSmartInviteUser(std::string_view friendSocialId) { Invites::Register(friendSocialId); }

    // ---- Part of the game's interface, though nothing in the game uses it -------------------------------------------

    static constexpr int shotOffHatGold = 2;
    static constexpr int shotOffShieldGold = 2;
    static constexpr int biasMultiKill = 2;
    static constexpr int biasMegaKill = 5;
    static constexpr int maxWatchedVideoCount = 3;
    static constexpr int numPeopleInvitedMax = 5;
    bool isFirstDailyQuest = false;  ///< today's quests are the player's first
    std::vector<std::string> deltaDNATrackingCountries;
    bool enableDNALogTrackingCtrl = false;
    Event<> DownloadingMission;

    void CallActivityNotifications() { ActivityNotifications.Raise(); }
    void CallMissionDownloadUpdateStatus() { DownloadingMission.Raise(); }
    void InitGameData() { InitDataPlayerDefault(); }
    bool LoadGame() { return LoadGameLocal(); }
    void OnChangeAllData();  ///< raises the change events of cash, gold and both levels
    void SetDayGetFreeFB(int value);
    void SetNumPeopleInvited(int value);

    void OpenCheckingStatus();
    Routine WaitForApplicationQuit(float delay);
    void SetLangUseByCountry(Country_Use_Lang lang);
    void ForceSetLang(Country_Use_Lang lang);  ///< `ChangeLang`, then has it saved and refreshes the title menu

    void IncreaseMaxRangeAP(int amount, ActionPointType type);  ///< saves the pools, and does not raise `APChange`
    void AutoUnlockInventory();                                 ///< makes all guns available that the level reaches
    int GetCurrentSkinPiece(std::string_view gunName, int skinIdx) const;
    int GetHandGlove() const;  ///< the first glove owned, or -1
    void ForceUnlockEventGloves1();
    void ForceUnlockEventGloves2();

    std::string GetMissionType() const;  ///< the current kind of mission, as analytics name it
    bool IsBossMissionCur();
    bool IsGunTrainMissionCur();
    int GetCrtHighestMainMissionID() const;
    /// The mission points as "battle:icon:position;" for each. The profile saves them in another form.
    static void FillDataMissionToDic(std::string_view listMission, OrderedMap<int, MisssionInfo>& dicMission);
    static void FillDataMissionToString(std::string& listMission, const OrderedMap<int, MisssionInfo>& dicMission);

    Row<SkillSpAbConfig> GetTotalFireSkill() { return GetTotalSkillByBranch(1); }
    Row<SkillSpAbConfig> GetTotalLightningSkill() { return GetTotalSkillByBranch(3); }
    Row<SkillSpAbConfig> GetTotalFireMiniGrenadeSkill() { return GetTotalSkillByBranch(5); }
    Row<SkillSpAbConfig> GetTotalFireSpecialSkill() { return GetTotalSkillByBranch(6); }
    static std::string ParseToMSMS(float second);  ///< "01:05:25", in minutes, seconds and hundredths

    /// The factor by which screens shrink to fit: 1, or less on a display narrower than 16:10. Worked out once.
    float scaleGO();
    void SetScaleGO(float scale) { _scaleGO = scale; }
    /// Cut a screen narrower than 16:10 to that shape.
    void OKChangeRes();
    Routine WaitForScreenChange(bool fullScreen);

    bool IsBoughtRecommendPack(int packID, RecommendPackType type) const;
    bool IsIgnoredAllPackInPromoType(int packID, RecommendPackType type) const;
    bool IsIgnoredRecommendPack(int packID, RecommendPackType type) const;
    void SetIgnoredAllPackInPromoType(int packID, RecommendPackType type);

    void CheckNotificatioRecallReward();  ///< queues the gift for coming back after 3, 7 or 14 days
    void AskSyncDataAtTutorial();         ///< the load question in the middle of the tutorial
    std::int64_t RealServerTimeTicks() const;
    void TestAskingTime();    ///< starts a load test of the game server
    void UpdateAskingTime();  ///< steps it, every frame

    Routine DownloadEventMasterConfigs();
    /// Reads the server's file that says whether, and in which countries, analytics are on.
    Routine DownloadLogConfigController();
    void ApplyConfigLogHandler();
    Routine OpenPopupAskRestartGameWhenCompleteLoadBundle(float delayTime);
    void AskToKeepWaitingForDownload();
    void DownloadCDNComplete();
    void LocalizeStaticText();                    ///< translates what `GetDescriptionDownloadFake` tells
    void SetCommonConfig(std::string_view text);  ///< the picture popup's configuration, as JSON

    void SignInGoogle();
    void ActivityBtnClick();

    void CalculatorUserType() {}
    void CheckShowPopupNewFeatureEndless() {}
    void CheckToUseSpecificWeaponConfig() {}
    void NotificationBtnClick() {}
    void ShowGoogleServiceOnMap(bool /*isShow*/) {}
    void UpdateBattleResultForPromoTrigger(int /*level*/, int /*result*/) {}

private:
    // ZSystem.cpp. Shared pointers, because they need no complete type.
    std::shared_ptr<RegionManager> _regionManager;
    std::shared_ptr<WorldOpsManager> _worldopsmanager;
    std::shared_ptr<PvPManager> _pvpmanager;
    std::shared_ptr<AutoPlay> _autoplay;
    std::shared_ptr<GPGSManager> _gPGSManager;
    std::shared_ptr<AnimationLoader> _animLoader;

    // ZSystem_States.cpp
    void OnFrame() override;
    bool IsFrameEndedByBackKey();
    void EnterState();
    void EnterTitleMenu();
    void EnterMapLoading();
    void EnterMap();
    void EnterBattleLoading();
    void EnterBattle();
    void EnterBattleMenu();
    void LeaveBattleMenu();
    void RefundBattle();
    void LeaveTitleMenu(DNAStatusSaveLoadWhenEntered status);
    void TellAndLeaveTitleMenu(std::string outcome, DNAStatusSaveLoadWhenEntered status);
    void BeginCloudCheck(bool isLoad);
    void StepCloudCheck();
    void SignInForCloudCheck();
    void OnCloudCheckAnswered(int code);
    GameState _gamecurstate = GameState::GAME_STATE_NONE;
    SubMapState _submapstate = SubMapState::MAP_STATE_NONE;
    int paidEnergy = 0;  ///< for the battle that is being loaded
    ActionPointType paidPool = ActionPointType::MAIN;

    // ZSystem_StartUp.cpp
    void OnCreate() override;
    void OnStart() override;
    void init_system();
    void EndSceneLoading();
    bool had_init_system = false;

    // ZSystem_EnterGame.cpp
    Routine CheckActiveTutorialInviteFriends();
    bool _callEnterGameTrigger = false;

    // ZSystem_Pause.cpp
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override;
    void OnQuit() override;
    void GoToBackground();
    void OpenBattleMenuAtOnce();
    void ComeBackFromBackground();
    static void CleanupOnQuit();
    Routine DestroyedGame(float waitingTime);
    bool wasTimeRunning = false;  ///< when the game went to the background

    // ZSystem_Language.cpp
    Ref<SceneObject> CurrentLanguageEntry() const;
    void MoveOverSelect(Vec3 position);
    Ref<Tween> tweenerMoveOver;

    // ZSystem_Currencies.cpp
    void ShowBoostAmount(int kind, int amount);

    // ZSystem_Energy.cpp
    void SaveAndTellAP();

    // ZSystem_Guns.cpp: by the gun's row, the part table and the part levels, so that a table loaded anew gives new
    // records. None is ever dropped, since battles hold them by `Row`.
    using GunSource = std::tuple<const UpgradeWeaponRecord*, const ConfigGunParts*, std::array<int, 6>>;
    std::map<GunSource, std::shared_ptr<UpgradeWeaponRecord>> computedGuns;

    // ZSystem_Missions.cpp
    Row<BattleConfig> CachedMainBattle(int battleId);
    OrderedMap<int, Row<BattleConfig>> dicBattleConfig;

    // ZSystem_Battle.cpp
    bool isWin = false;
    OrderedMap<int, std::shared_ptr<SkillSpAbConfig>> dicSkillConfig;

    // ZSystem_Settings.cpp
    void WorkOutScaleOnce(Vec2 screen);
    void CutScreenToShape(Vec2 screen);
    ZombieQuality _zombieQuality = ZombieQuality::High;
    float _scaleGO = 1;
    bool isCalScale = false;

    // ZSystem_Gifts.cpp
    Routine GiveGiftFromNotification(NotificationRecord record, float time);

    // ZSystem_CloudSync.cpp
    Routine AskSyncDataBeginTutorial(float wait);
    float timeBlockPopupRemindSyncData = -1;  ///< game time until which no reminder is shown; -1 for none

    // ZSystem_Network.cpp
    bool isNetworkAvailable_private = false;

    // ZSystem_ServerTime.cpp
    void AskOutsideTime(std::string place, bool setUpDailyDate);
    Routine GetDateTimeFrom3rdPartyWebService(bool setUpDailyDate);
    float beginTimeToAsk3rdService = 0;
    std::string placeToAsk3rdService;

    // ZSystem_ServerTime.cpp: the developers' load test.
    static constexpr float deltaTime = 3;
    static constexpr int maxRequest = 100;
    bool beginSendCmd = false;
    bool beginSendCmdInLoop = false;
    int askingCounter = 0;
    float nextAskingTime = 0;

    // ZSystem_StartUpContent.cpp
    Routine PreInitDownloadManger(Handler<> callback);
    void StartFixedBundles();
    Routine DownloadFirstBundleController();
    Routine DownloadSoundBundleController();
    Routine DownloadWorldOpsBundleController();
    Routine DownloadDroneAtlasBundleController(Handler<> action);

    // ZSystem_DownloadState.cpp
    std::string downloadExtraDataLabel;
    std::vector<std::string> staticLoadingCDNTextLocalize;
    bool isWaitingToInputAction = false;  ///< Nothing reads it.

    // ZSystem_Prompts.cpp
    Routine CheckShowUpdateNewVersion(bool isforceupdate);
    void ShowPopupUpdateGame(bool isforceupdate);
    Routine DownloadPopup(std::string popupImageURL);
    Routine DelayShowPopup(float delayTime);
    bool IsPopupRemindUpdateGameShowing = false;
    bool isDownloadConfig = false;  ///< Nothing sets it, so the picture popup waits for ever.
    bool isHasPopup = false;
    int serverVersion = 0;
    std::string imageURL;
    std::string destURL;
};

}  // namespace game
