/*
 * Stops and restarts the game's clock, and reacts when the app loses focus, goes to the
 * background, comes back, quits or restarts. On the way out the span of play is closed first, then
 * progress is saved, then time is stopped and a running fight is put behind its menu. On the way
 * back a new span begins, and time runs again only if it ran before and no battle menu is open.
 * curTimeScale and wasTimeRunning carry that knowledge across the absence.
 */
#include <algorithm>
#include <utility>

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/framework/GlobalData.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/DisableSystemUI.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/offers/luck/ControlTimingGift.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

using enum GameState;

constexpr double SecondsPerMinute = 60;

// Adds the minutes since the last mark, rounded to the nearest whole one, and moves the mark to
// now. A span of 100 seconds is 1.67 minutes and adds 2; one of 20 seconds adds 0 and is not
// carried over.
void CloseSpanOfPlay(ZSystem& hub) {
    const double now = Clock::RealTime();
    const auto minutes = static_cast<float>((now - hub.realTimeStartPlayingGame) / SecondsPerMinute);
    hub.playingTimeInMin = Add(hub.playingTimeInMin, Whole<std::int64_t>(Nearest(minutes)));
    hub.realTimeStartPlayingGame = now;
}

/// Whether the player is fighting, and may be taken to the battle's menu.
bool IsFightRunning(const ZSystem& hub) {
    const Ref<Gameplay> battle = Gameplay::instance();
    // Opening the menu moves the state to GAME_STATE_IGM, so a loss of focus followed by a pause
    // opens it just once.
    return battle && battle->CanBeLost() && hub.gameCurState() == GAME_STATE_ACTION_PHRASE && !hub.isGameAskRevive &&
           !TutorialManager::IsFirstStoryPlaying() && !*CutSceneManager::isPlayingCutScene;
}

void HideSystemBarsAgain(const ZSystem& hub) {
    // This relies on the order of GameState: up to and including the splash the bars are left
    // alone.
    if (hub.gameCurState() > GAME_STATE_SPLASH) DisableSystemUI::HideNavUI();
}

}  // namespace

// ---- Game time

void ZSystem::PauseGame() {
    if (gameCurState() == GAME_STATE_NONE || isInPvpBattle()) return;
    // A scale of 0 is not kept, or a second pause in a row would make ResumeGame restore a stopped
    // clock. Paused twice at 1.5, the game still resumes at 1.5.
    if (Clock::Scale() > 0) curTimeScale = Clock::Scale();
    Clock::SetScale(0);
}

// Has the same guards as PauseGame, so a PvP battle's clock is touched by neither.
void ZSystem::ResumeGame() {
    if (gameCurState() == GAME_STATE_NONE || isInPvpBattle()) return;
    Clock::SetScale(curTimeScale);
}

bool ZSystem::isInPvpBattle() { return player && GetCurRegionMissionType() == RegionMissionType::PvP; }

void ZSystem::CheckUpdateTimePlayingGame() {
    // A span is closed only once it is a minute long, so it adds at least 1. After 75 seconds it
    // adds 1, and the other 15 are dropped.
    if (Clock::RealTime() - realTimeStartPlayingGame >= SecondsPerMinute) CloseSpanOfPlay(*this);
}

// ---- The background

void ZSystem::OnPause(bool paused) {
    // A hub that does not run the game must neither save nor touch the clock here.
    if (!runsTheGame) return;
    isGamePaused = paused;
    if (paused) {
        GoToBackground();
    } else {
        ComeBackFromBackground();
    }
}

void ZSystem::OnFocus(bool focused) {
    // The arena's time never stops, so its fight goes on behind the other window.
    if (!focused && !isInPvpBattle() && IsFightRunning(*this)) OpenBattleMenuAtOnce();
    HideSystemBarsAgain(*this);
}

void ZSystem::GoToBackground() {
    // Comes before both stores, so that the total written next includes the span that ends now.
    CloseSpanOfPlay(*this);
    // Until the data is loaded, the stored total is left as it is.
    if (isDataLoadOK) Preferences::Set("playingTimeInMin", ToText(playingTimeInMin));
    SaveOnTheWayOut();

    // Must be read before PauseGame, which sets the scale to 0.
    if (Clock::Scale() > 0) wasTimeRunning = true;
    PauseGame();

    if (IsFightRunning(*this)) OpenBattleMenuAtOnce();
    if (const Ref<ControlMap2D> map = ControlMap2D::instance()) map->ResetScanner();
}

void ZSystem::OpenBattleMenuAtOnce() {
    PauseBattleFor(ScreenId::optionControllerController);
    // Taken before the state changes, or it would hold the menu's own state and the way back would
    // be lost.
    gameOldState = gameCurState();
    SetGameCurState(GAME_STATE_IGM);
    EnterBattleMenu();
}

void ZSystem::ComeBackFromBackground() {
    // The mark moves to now, so the time spent in the background does not count as play.
    realTimeStartPlayingGame = Clock::RealTime();
    // Time that stood still before, as behind a battle's loading screen, is started by whoever stopped it.
    const bool isInBattleMenu = gameCurState() == GAME_STATE_IGM || gameNextState == GAME_STATE_IGM;
    // The flag is cleared whether or not time is started. After a return into the battle menu the
    // clock stays stopped, and a later return does not start it on the strength of this absence.
    if (std::exchange(wasTimeRunning, false) && !isInBattleMenu) ResumeGame();

    if (ServerConfigManager::instance()->HaveServerTime) GetServerTimeOnly();
    if (WorldOpsManager::season().isActive()) WorldOpsServerController::WORequest_GetTimeAndConfigsUpdate();
    ControlTimingGift::ComeBackFromVideo();
    if (sr_GuiFreeGoldFB && sr_GuiFreeGoldFB->isChecking && FacebookManager::IsLoggedIn())
        facebookEventManager->CheckLikedPage(false);
    TapjoyManager::AskBalanceIfConnected();
    HideSystemBarsAgain(*this);
}

// ---- Quitting

void ZSystem::AskToExitGame() {
    ZMessageBox::instance()->ShowCustom(
        ZMessageType::ExitGame, ZUtil::GetString(TextId::ExitTitle), ZUtil::GetString(TextId::ExitQuestion),
        On(this, &ZSystem::DoPreApplicationQuit), ZMessageBox::Closing(), "EXIT", "STAY");
}

void ZSystem::OnQuit() {
    // After the game's own way of quitting the hub is dying, and must not undo a quit without saving.
    if (!runsTheGame || Object().IsDying()) return;
    CloseSpanOfPlay(*this);
    SaveOnTheWayOut();
}

// Saving comes first because the exit it hands over to destroys the scene and clears the global
// data.
void ZSystem::DoPreApplicationQuit() {
    CloseSpanOfPlay(*this);
    SaveOnTheWayOut();
    ApplicationQuitWithoutSaveData(0);
}

void ZSystem::ApplicationQuitWithoutSaveData(float /*delay*/) {
    // Routines are stopped before the objects they may work on are destroyed.
    StopRoutines();
    CleanupOnQuit();
    Device::Quit();
}

void ZSystem::CleanupOnQuit() {
    // Spares no root, unlike DestroyedGame, which keeps those named in keepObjects.
    for (const Ref<SceneObject> root : Scenes::Roots()) root->Destroy();
    GlobalData::Clear();
}

Routine ZSystem::WaitForApplicationQuit(float delay) {
    co_await Seconds(delay);
    Device::Quit();
}

// ---- Restarting

void ZSystem::RestartGame(float waitingTime) {
    // Whoever played on would lose all of it: this run stores nothing more.
    if (Preferences::AreErased()) return ApplicationQuitWithoutSaveData(0);
    Run(DestroyedGame(waitingTime));
}

Routine ZSystem::DestroyedGame(float waitingTime) {
    // Real time, since the cloud copy can be loaded from a paused battle.
    co_await RealSeconds(waitingTime);
    for (const Ref<SceneObject> root : Scenes::Roots()) {
        if (!IsAmong(root->name, *keepObjects)) root->Destroy();
    }
    // Static data outlives the scene, so it is emptied by hand here; otherwise the next run would
    // begin with this one's values. It has to be done before the map scene is loaded.
    GlobalData::Clear();
    BundleUtil::UnloadAllCacheData();
    if (binaryController) binaryController->Unload();
    RegionMap::ResetAllStaticMembers();
    WorldOpsManager::season().ResetAllStaticMembers();
    PvPManager::season().ResetAllStaticMembers();
    // The next hub would not know that this one had stopped time.
    Clock::SetScale(1);
    *after_initscene = false;
    Scenes::Load(static_cast<int>(SceneID::Map));
}

}  // namespace game
