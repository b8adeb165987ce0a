#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/enums/SubMapState.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/missions/BattleRequirement.hpp"
#include "game/ui/SecondWatch.hpp"
#include "game/ui/WideLayout.hpp"

namespace engine {
class Button;
class Label;
class Picture;
class ScrollView;
class Sprite;
class Template;
class TextInput;
}  // namespace engine

namespace game {

class BattleRequireItem;
class BattleRequireWarning;
class GlobalRewardPopup;
class MapIcon;
class PopupEquipDrone;
class Region;
struct ItemConfig;
struct RegionMapRecord;

/// The screen between the world map and a battle: one region at a time, an icon for each kind of mission, and a panel
/// with the selected mission and its start button. It is made at its first showing and kept from then on.
///
/// After the last region comes one more page, "coming soon". Each section is headed by the file that holds it.
class RegionMap : public Component {
public:
    // ---- RegionMap.cpp: showing and hiding --------------------------------------------------------------------------

    /// The next activation keeps the panel as it is.
    static inline Static<bool> doNotUpdateWhenEnable;

    Ref<SceneObject> waitingPopup;  ///< while on, it takes every touch
    Ref<BattleRequireWarning> battleRequireWarning;

    /// None until the screen was first shown.
    static Ref<RegionMap> instance();

    void Init();
    /// A player who arrives finds an open region, and the kind of mission that it has to offer.
    void Show();
    void Hide();
    /// Does nothing unless the screen is active. A battle that loads faster closes it sooner.
    void RequestCloseWithDelay(float delayTime);
    /// For screens that a battle closes. Game time stands still once that is loaded, so the wait ends with the map's
    /// scene at the latest.
    static Routine WaitOnMap(float seconds);
    static void ResetAllStaticMembers();

    static void Describe(ClassList<RegionMap>& it);

    // ---- RegionMap_Regions.cpp: the page that is shown --------------------------------------------------------------

    static constexpr int LatestRegion = -1;  ///< as a region id: the latest unlocked one

    /// With `forceChange` a page that is shown already is filled anew. What the player has chosen on it stays.
    void ChangeRegion(int regionId, bool forceChange);
    /// Slide to the neighbouring page, unless there is none or a slide is running.
    void PrevRegion() { SlideBy(-1); }
    void NextRegion() { SlideBy(1); }

    /// `LatestRegion` before the first showing.
    static int GetCurRegionId() { return *curRegionId; }
    static int GetLastestUnlockedRegionId();
    /// The id of the coming-soon page.
    static int GetMaxRegionId();
    static bool IsRegionLock() { return GetCurRegionId() > GetLastestUnlockedRegionId(); }
    /// Whether the player has reached this main mission of a region.
    static bool IsUnlockMissionByRegion(int missionId, int regionId);

    /// For developers: asks, then wins the shown region.
    void CheatCleanRegionClick();

    // ---- RegionMap_Icons.cpp ----------------------------------------------------------------------------------------

    /// The shown region's icon of this kind; may be none, or hidden.
    Ref<MapIcon> GetIcon(RegionMissionType type) const;

    // ---- RegionMap_Selection.cpp: the kind chosen in each region, and the mission chosen of each kind ---------------

    /// Main mission 1 on a page that has no selection, such as a locked one.
    RegionMissionType GetCurMissionType() const;
    int GetCurMissionId() const;

    /// Without `forceChange` the player has chosen, and the choice stands until the next arrival.
    /// `forceChangeMissionIndex` goes to the kind's latest mission in place of the one chosen before.
    void ChangeMissionType(RegionMissionType missionType, bool forceChange, bool forceChangeMissionIndex);
    void ChangeMissionId(int missionId, bool forceChange);
    void PrevMission();
    void NextMission();
    /// Forgets the chosen mission, so that the kind's latest one is offered next.
    void ResetCurMisionIndex(int regionId, RegionMissionType missionType);
    /// Shows the day's trial anew, if that kind is chosen.
    void RefreshDailyMission();

    // The shown region's own answers; see `Region`.
    static RegionMissionType GetPossibleMissionType();
    static int GetLastestPassedMissionOnCurRegion(RegionMissionType type);
    static int GetMaxMissionIdOnCurRegion(RegionMissionType type);
    static int GetLastestUnlockedMissionOnCurRegion(RegionMissionType type);

    // ---- RegionMap_Panel.cpp: the mission's facts, and the supplies -------------------------------------------------

    /// What the selected mission asks of the equipped gun, and whether that passes all of it without a warning.
    std::vector<BattleRequirement> GetListRequirementForStartBattle() const;
    bool CheckRequirementForStartBattle() const;
    void ShowRequireWarning();

    void UpdateItemNumber();
    void UpdateDroneUsingStatus();
    void BuyMoreItem();
    void BuyMoreGreItem();
    void BuyMoreAidItem();
    void MoreDroneClick();

    // ---- RegionMap_Start.cpp: from the start button to the battle ---------------------------------------------------

    /// Checks energy and gun, and shows the mission's intro if it has one.
    void StartMission();
    /// After those checks: fetches the gun's model if need be, takes the energy and has the battle loaded.
    void StartMissionOk(bool needToPushNotificationDailyMission);

    // ---- RegionMap_Scenes.cpp: the battle scene of a later region comes as a download -------------------------------

    /// What stands in place of the mission panel: nothing, the panel itself, a download button, a progress bar.
    enum class UI_CDNStatus { SMALL_FREEZE, READY_TO_PLAY, REQUEST_DOWNLOAD, ON_DOWNLOADING };

    /// The first region's scene is built in, as is that of a region for which the table names no download.
    static bool IsRegionReadyToPlay() { return GetCurRegionId() == 1; }
    static std::string getRegionBossPackName(std::string_view regionSceneName);

    void CheckingCDNRegionStatus();
    void DownloadCDNClick();
    /// Shows the next region, and downloads its scene if that is needed.
    void NextRegionAndDownload();

    // ---- RegionMap_Seasons.cpp: World Ops and PvP -------------------------------------------------------------------

    // The screen that opens over the region map when it comes back after the battle.
    static inline Static<bool> needToOpenWorldOps;
    static inline Static<bool> needToOpenPvP;
    // `Season::isRankAwaited` of World Ops and of PvP.
    static bool& isWatingToGetReward();
    static bool& isWatingToGetReward_PvP();

    /// Acts as a tap on the World Ops icon.
    void CallOnClickWO();
    /// Acts as a tap on the PvP icon.
    void CallOnClickPVP();
    /// The mission panel shows the loadout for the arena in place of a mission.
    void ShowPVPInfo();
    /// The fight for which opponents were found; its energy is spent.
    void StartBattlePVP();
    void CheckWorldOpsRewards();
    void CheckPvPRewards();
    /// Asks a player without a season account for an alias, then runs the action.
    void OpenPopupRegisterWO(Handler<> loginAction);
    void ClosePopupRegisterWO();
    void DoRegisterWO();

private:
    /// A region's scene and its bosses, by their names without ending.
    using SceneNames = std::vector<std::string>;

    // RegionMap.cpp
    void OnEnable() override;
    void OnFrame() override;
    /// The window may have become narrow or wide.
    void FitToScreen();
    static bool ShowNewsOfLastBattle();
    Routine CloseWithDelay(float delayTime);
    static Region& ShownRegion();

    // RegionMap_Regions.cpp
    void ShowPage();
    void ShowRegionPicture();
    void ShowPreviousRegion();
    void ShowRegionName();
    void SlideBy(int direction);
    Routine StartMoveOutBG(int direction);
    void EndSlide();

    // RegionMap_Icons.cpp
    void BuildIcons();
    void AddIcon(const RegionMapRecord& place);

    // RegionMap_Selection.cpp
    void SelectInShownRegion(bool offersAnew);
    void UpdateMissionArrows();
    bool HasMissionToPlay() const;

    // RegionMap_Panel.cpp
    void ShowMission();
    std::string MissionHeading() const;
    void ShowRewards();
    void UpdateRequirement();

    // RegionMap_Start.cpp
    Row<ItemConfig> GunOfMission() const;
    void LaunchMission();
    void FetchGun(const ItemConfig& gun);
    Routine StartMiisionOK_WaitingDownloadOK();

    // RegionMap_Scenes.cpp
    static SceneNames ShownSceneNames();
    void QuickLoadSceneFromCacheIfExist(const SceneNames& sceneNames);
    Routine LoadSceneFromCache(SceneNames sceneNames);
    Routine DownloadSceneFromCloud(SceneNames sceneNames);
    bool TakeScene(const SceneNames& sceneNames);
    void UI_CDNInteractive(UI_CDNStatus status);
    void InitRequestDownloadUI();
    void InitCDNDownloadingUI();
    void UpdateDownloading();
    void UpdateDownloadingFakeDes(float downloadProcess);
    void GiveUpDownload();

    // RegionMap_Seasons.cpp
    void ReopenSeasonScreen();
    void UpdateWorldOpsStatus();
    void UpdatePvPStatus();
    void TapSeasonIcon(RegionMissionType type);
    void StartMissionOk_PVP();
    Ref<GlobalRewardPopup> worldOpsRewardPopup, pvpRewardPopup;
    Ref<SceneObject> popupRegisterWO;
    Ref<TextInput> inputAliasNameWO;
    Ref<Label> lblAliasNameRequestNotice;
    Handler<> LoginAfterRegisterSuccess;

    // RegionMap_Offers.cpp
    void CheckingSaleoffBoostItem4IncompleBattle();
    void ProcessRecommendGun();
    void CheckGunTrialSaleOff();
    void QueueGunOffer(const Values& offer);
    static bool MayShowPromoPack();
    void CheckPromoPackIntro();
    void UpdatePromoPackTimer();
    void PromoPack_OnClick();
    Ref<Button> btnPromoPack;
    Ref<Label> btnPromoPack_Timer;
    SecondWatch promoSecond;

    // The page.
    Ref<Picture> regionBG, regionBG_Mini;  ///< the region, and the one before it
    Ref<SceneObject> regionBefore;         ///< holds the small picture with its name
    Ref<Label> regionBeforeName;
    Ref<SceneObject> regionWaitingIcon;  ///< on while the picture downloads
    Ref<Label> regionName, regionHint;
    Ref<Button> btnPrevRegion, btnNextRegion;
    Ref<SceneObject> lockIcon, lockText;  ///< mark a locked region, and the coming-soon page
    Ref<SceneObject> iconList;
    Ref<Template> tempMapIcon;
    Ref<SceneObject> btncheat_unlockallregion;

    // At most one of the three panels is on: the mission, a locked region, a trial that is done for the day.
    Ref<SceneObject> infoPanel, lockPanel, completepanel;
    Ref<SceneObject> contentInfo, contentPVPInfo;  ///< of `infoPanel`; each may be none
    Ref<Label> missionNumber, missionDescription, missionAP, missionCompleteText, lbMissionType;
    Ref<SceneObject> missionCompleteObj, startBtn;
    Ref<SceneObject> btnLeft, btnRight;  ///< the objects of the mission arrows
    Ref<Button> btnPrevMission, btnNextMission;
    Ref<SceneObject> rewardList, requiredList;
    Ref<Template> tempRewardItem, tempRequiredItem;
    Ref<ScrollView> requiredScrollview;
    Ref<SceneObject> noRequirementText;      ///< on when any gun will do; may be none
    Ref<Label> grenadeNumber, aidKitNumber;  ///< each may be none
    Ref<SceneObject> droneSlot;
    Ref<Sprite> DroneIcon;
    Ref<Label> specialBulletNumber;  ///< the drone's level
    Ref<PopupEquipDrone> popupEquipDrone;

    // At most one of the three groups is on; see `UI_CDNStatus`.
    Ref<SceneObject> PlayableGroup, CDNRequestDownloadGroup, CDNDownloadingGroup;
    Ref<Label> desRequestDownloadScene, downloadingTitle, downloadingDes;
    Ref<Sprite> downloadingBar;
    Ref<Label> downloadingProcessNumber, downloadingFakeDes;  ///< the megabytes, and the stage in words

    // What moves on a narrow or notched screen.
    Ref<SceneObject> rm_BtnBack, rm_regionNavigater, rm_iconList;
    Ref<SceneObject> rm_infoPanel, rm_infoPanel_BG, rm_lockPanel, rm_lockPanel_BG;
    WideLayout wideLayout;

    static inline Static<int> curRegionId{[] { return LatestRegion; }};
    std::map<int, RegionMissionType> curMissionType;               ///< by region
    std::map<int, std::map<RegionMissionType, int>> curMissionId;  ///< by region, then by kind
    std::vector<Ref<BattleRequireItem>> battleRequireItems;        ///< the rows made so far
    SubMapState saveSubState = SubMapState::MAP_STATE_NONE;        ///< what hiding goes back to
    bool hasPlayerChosen = false;  ///< since arriving: a kind of mission, one of its missions, or START
    bool ismovebg = false;         ///< a slide is running
    RoutineHandle closing;

    // The wait for the gun. An asset is done also when its download failed.
    bool downloadGunOK = true;
    bool downloadGunTextureDone = false;
    bool downloadGunAnimDataDone = false;

    /// Looks every few seconds whether a download still moves.
    struct StallWatch {
        double downloadTimeSavePoint = 0;     ///< the game time of the last look
        float downloadProgressSavePoint = 0;  ///< the most progress seen, 0..1
        int retryDownloadCounter = 0;         ///< looks in a row that saw none
    };
    StallWatch stallWatch;
    RoutineHandle sceneDownload;  ///< none unless one is running
    SceneNames currentSceneOnDownloading;
    std::set<std::string> sceneInRam;  ///< the scenes that were loaded in this run
};

}  // namespace game
