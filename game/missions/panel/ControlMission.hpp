#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/MisssionInfo.hpp"
#include "game/missions/CDNDownloadMap.hpp"

namespace engine {
class Button;
class Label;
class Sprite;
}  // namespace engine

namespace game {

class ControlWeaponStarLevel;
class GunPicture;
struct BattleConfig;

/// The world map's mission panel, with a view for each kind of mission. It is made once and kept. Opening it switches
/// on all below it, and each view then hides what it does not use.
///
/// Each section below is headed by the source file that holds its rules.
class ControlMission : public Component {
public:
    // ---- ControlMission.cpp: opening, closing and the buttons -------------------------------------------------------

    int curMissionSelect = 0;  ///< the shown map point or trial battle; 0 while there is nothing to start
    int idGunRecommend = 0;
    int lvGunRecommend = 0;

    void Init();

    /// Opens the view of the hub's current kind of mission. `idMark` is the map point, for the kinds that have one.
    void ShowMissionInfo(int idMark);
    void ShowMe();
    void HideMe();

    /// Names what the recommended gun's button would do, or shows the badge in its place.
    void RefreshBtnRecommend();

    void OnStartClick();
    void OnBuyClick();
    void OnShopClick();
    void OnCloseClick();

    void AutoScaleIphoneX();
    /// The template fits a narrow screen as it is.
    void AutoScale34() {}
    void LineWidthUpdate();

    static void Describe(ClassList<ControlMission>& it);

    // ---- ControlMission_Modes.cpp: the views of gun trial, endless and sniper ---------------------------------------

    void ShowGunTrialMissionInfo();
    void ShowEndlessMissionInfo();
    void ShowMissionSniperInfo(int idMark);
    void ShowARMissionInfo(int /*idMark*/) {}

    void UpdateEndlessReward();
    void UpdateEndlessHighScore();
    void UpdateEndlessStatus();
    void UpdateTimeRefreshRewardEndless() {}
    /// For developers: gives an endless play back.
    void RefreshTimesOfPlay();
    /// Whether the endless rewards are due to be renewed, by the server's clock.
    static bool ReCheckWithServerRefreshReward();

    /// The objective of a sniper battle; empty without one.
    static std::string GetBattleChallengeDes(const BattleConfig& battle);

    // ---- ControlMission_Downloads.cpp: the scenes of endless and sniper ---------------------------------------------

    static inline Static<std::set<std::string>> cdnSceneInRam;  ///< the scenes whose bundle was loaded in this run

    void OnDownloadEndlessClick();
    void OnDownloadSniperClick();

private:
    // ControlMission.cpp
    static bool IsModeLocked();
    void LoadingSceneStart();
    void EquipedItemsChange() { RefreshBtnRecommend(); }
    /// Also back from the shop, where the gun may have been bought or upgraded.
    void OnEnable() override { RefreshBtnRecommend(); }
    Ref<Button> btnStart;
    Ref<SceneObject> btnBuy, goEquiped;
    Ref<Label> lbGunRecom;
    Ref<SceneObject> _rightObj, separator, unlockEndLess, startBattleBtnExit;
    float lineWidth = 0;

    // ControlMission_Briefing.cpp: the view of a map point, and the blocks that the other views share with it
    void ShowMapMissionInfo(int idMark);
    bool TurnToTypedTrial();
    MisssionInfo TypedMissionOr(MisssionInfo point);
    static std::string MissionLine(int number, const std::string& objective);
    void HideModeWidgets();
    void ShowBriefing(const BattleConfig& battle, int idPosition);
    void ShowRewards(const BattleConfig& battle);
    void ShowScene(int idPosition);
    void ShowZombieWarning(const BattleConfig& battle);
    void ShowRecommendedGun(const BattleConfig& battle, int skinIndex);
    void ReplayEffects();
    Ref<Label> title, descript, GunTrialTitle, txtMissionDiff;
    Ref<Sprite> picScene;
    Ref<SceneObject> goReward;  ///< holds "goldIcon" and "cashIcon"
    Ref<SceneObject> dailyBonusOB;
    Ref<Label> lbgoldReward, lbcashReward, lbBonus;
    Ref<SceneObject> goWarning;
    Ref<Sprite> picZB, picZB2;
    Ref<Label> lbNameZB;
    Ref<SceneObject> goRecommend;
    Ref<Label> lbRecommend;
    Ref<GunPicture> picGunRecommend;
    std::vector<Ref<SceneObject>> arrStarA;

    // ControlMission_Modes.cpp
    void ShowUnlockRank(int rank);
    Ref<Label> lockEndLessTxt1, lockEndLessTxt2;
    Ref<SceneObject> goRewardEndless, goEndlessHighScore, goEndlessStatus, btnFreshTimeOfPlay;
    Ref<SceneObject> goRewardEndlessGrid;  ///< has a child for every fifth wave
    Ref<Label> lbWave, lbZombieKilled, lbRemainTimesOfPlay, lbTimeResetReward;
    Ref<ControlWeaponStarLevel> gunUsed1, gunUsed2;
    int missionSniperIdMark = -1;
    std::string missionSniperBattleDes;

    // ControlMission_Downloads.cpp
    struct DownloadWidgets;
    DownloadWidgets WidgetsOf(CDNDownloadMap mode) const;
    static bool IsSceneCached(const std::string& sceneName);
    void BattleEndlessCDNMode(bool isDownloaded);
    void BattleSniperCDNMode(bool isDownloaded);
    void ActiveEndlessCDN_UI(bool isActive);
    void ActiveSniperCDN_UI(bool isActive);
    void ShowDownloadState(CDNDownloadMap mode, bool isDownloaded);
    void BeginDownload(CDNDownloadMap mode);
    void StartSceneLoad(const std::string& sceneName, bool isLoadFromCache);
    Routine LoadOrDownloadScene(std::string sceneName);
    bool IsWaitingFor(const std::string& sceneName) const;
    void ShowSceneAsLoaded();
    void TellOfFailedDownload(bool isOnline);
    void GiveUpDownload();
    void OnFrame() override;
    void OnFixedStep() override;
    void OnCheckWhileOffline(bool isOnline);
    Ref<SceneObject> downloadDescriptionSniper, progressDownloadSniper, btnDownloadSniper;
    Ref<SceneObject> downloadDescriptionEndless, progressDownloadEndless, btnDownloadEndless;
    Ref<Label> progressDownloadValueSniper, progressDownloadSizeDetailSniper;
    Ref<Label> progressDownloadValueEndless, progressDownloadSizeDetailEndless;
    std::string currentSceneNameOnDownloadFocus;  ///< the scene of the shown view
    std::string currentSceneOnDownloading;        ///< empty while none is
    RoutineHandle runningDownload;
    double timeToRetryCheckingNetwork = 0;  ///< the real time of the last look at the network
    int retryDownloadingCounter = 0;        ///< failed looks in a row
};

}  // namespace game
