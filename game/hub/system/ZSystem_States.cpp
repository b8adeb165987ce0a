#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/input/Input.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/battle/scene/ZEnvironment.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/BoostRefund.hpp"
#include "game/hub/TitleControls.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/BattleLoading.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/SaveLoadResultCode.hpp"
#include "game/online/ZClient.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/SwitchIfAlive.hpp"

namespace game {
namespace {

using enum GameState;
using enum SubCheckLoadDataState;
using enum DNAStatusSaveLoadWhenEntered;

constexpr float PopupCheckDelay = 0.1f;

void ReadStoredFlag(std::string_view key, bool& flag) {
    if (Preferences::Has(key)) flag = Preferences::Get<int>(key) == 1;
}

struct BattleScene {
    SceneID id;
    std::string_view name{};  ///< empty for one that is loaded by its index
};

std::optional<BattleScene> SceneOfChosenMission(ZSystem& hub) {
    if (hub.missiontype == MissionType::AR) return BattleScene{SceneID::ARMap01, "ARMap01"};
    if (hub.missiontype == MissionType::Endless) return BattleScene{SceneID::RailRoad, "Railroad"};

    const MisssionInfo mission = hub.GetCurMissionSelect();
    if (mission.battleInfoID == 0) return BattleScene{SceneID::Hospital};
    const Row<PositionConfig> position = ConfigManager::instance()->configPosition()->GetConfigByID(mission.idPosition);
    if (!position) return std::nullopt;

    const auto scene = static_cast<SceneID>(position->idScene);
    if (scene == SceneID::ARMap01 || !BattleLoading::IsBattleScene(scene)) return std::nullopt;
    if (scene == SceneID::ChinaTown) return BattleScene{scene, "EVR_ChinaTown"};
    if (scene == SceneID::ChinaTownView_2) return BattleScene{scene, "EVR_ChinaTown_Cam02"};
    return BattleScene{scene};
}

}  // namespace

// ---- The frame

void ZSystem::OnFrame() {
    if (!runsTheGame) return;
    if (!had_init_system) {
        init_system();
        return;
    }
    if (Input::WentDown(Key::Back) && IsFrameEndedByBackKey()) return;

    if (gameNextState != gameCurState()) {
        gameOldState = gameCurState();
        SetGameCurState(gameNextState);
        EnterState();
    }
    if (gameCurState() == GAME_STATE_CHECK_SAVEGAME) StepCloudCheck();
    const double secondsPlayed = Clock::RealTime() - *DailyQuestManager::StartGameTime;
    DailyQuestManager::Counter(DailyQuestType::PlayGame, Whole(secondsPlayed / 60));
    CheckUpdateTimePlayingGame();
    BeginDayIfNew();
}

bool ZSystem::IsFrameEndedByBackKey() {
    // A screen that went with its scene has no say any more. The others answer for themselves.
    std::erase_if(listBtnBack, [](Ref<SceneObject> button) { return !button; });
    if (!listBtnBack.empty()) return true;
    if (TutorialManager::IsBreakBackKey()) {
        ShowNotify("In tutorial mode, can't exit.");
        return true;
    }

    // After a battle the world map is locked until the region map comes up.
    const Ref<GuiManager> gui = GuiManager::instance();
    const bool isLocked = gui && gui->lockAllControl->IsActive();
    const bool mayExit = !isLocked && (gameCurState() == GAME_STATE_CHECK_SAVEGAME || gameCurState() == GAME_STATE_MAP);
    if (mayExit && Input::Take(Key::Back)) AskToExitGame();
    return false;
}

void ZSystem::SetGameCurState(GameState state) {
    _gamecurstate = state;
    autoPlay().CheckNewAction();
}

void ZSystem::SetSubMapState(SubMapState state) {
    _submapstate = state;
    autoPlay().CheckNewAction();
}

// ---- Entering a state

void ZSystem::EnterState() {
    switch (gameCurState()) {
    case GAME_STATE_CHECK_REQUIREMENT:
        SwitchStateEnterGameNormal(false);
        SwitchState(GAME_STATE_CHECK_SAVEGAME);
        break;
    case GAME_STATE_CHECK_SAVEGAME: EnterTitleMenu(); break;
    case GAME_STATE_LOADING_MAP: EnterMapLoading(); break;
    case GAME_STATE_MAP: EnterMap(); break;
    case GAME_STATE_LOADING_SENCE: EnterBattleLoading(); break;
    case GAME_STATE_ACTION_PHRASE: EnterBattle(); break;
    case GAME_STATE_IGM: EnterBattleMenu(); break;
    case GAME_STATE_NONE:
    case GAME_STATE_DOWNLOAD_CDN:
        if (player) player->UnLoad();
        break;
    default: break;
    }
}

void ZSystem::EnterTitleMenu() {
    checkingLoadDataState = CHECKLOADDATA_STATE_NONE;
    ControlMap2D::instance()->Hide();
    SwitchIfAlive(GuiManager::instance()->lockAllControl, false);

    LangClick(nullptr);
    if (const Ref<SceneObject> entry = CurrentLanguageEntry(); entry && goOver) goOver->SetPosition(entry->Position());

    ReadStoredFlag("isLoginGoogle", userData->isLoginGoogle);
    ReadStoredFlag("isSynchonized", userData->isSynchonized);
    ReadStoredFlag("isAskedLoadData", isAskedLoadData);
    if (Preferences::Get<int>("playBatleTime") != 0) isAskedLoadData = true;

    SwitchIfAlive(btnLoad, false);
    SwitchIfAlive(btnSave, false);
    Run(AutoShowPopup(PopupCheckDelay));
}

void ZSystem::EnterMapLoading() {
    LeaveBattleMenu();
    endBattle = true;
    LoadingManager::instance()->LoadToScene(SceneID::Map);
}

void ZSystem::EnterMap() {
    SetSubMapState(SubMapState::MAP_STATE_NONE);
    if (ZEnvironment::IsInstanceValid()) ZEnvironment::instance()->DespawnAll();
    SwitchIfAlive(paymentObj, true);
    CheckForShowingAd();
}

void ZSystem::EnterBattleLoading() {
    // The arena's rules must not outlast a fight that was left for the map.
    if (missiontype != MissionType::RegionMission) regionManager().curRegion->curMissionType = RegionMissionType::Main;

    const std::optional<BattleScene> scene = SceneOfChosenMission(*this);
    if (!scene) {
        Log::Warning("The chosen mission has no battle scene");
        TurnBackFromBattle();
        return;
    }
    LoadingManager::instance()->LoadToScene(scene->id, scene->name);
}

bool ZSystem::PayForBattle(int energy, ActionPointType pool) {
    if (!DecreaseAP(energy, pool)) return false;
    paidEnergy = energy;
    paidPool = pool;
    return true;
}

void ZSystem::RefundBattle() {
    if (paidEnergy > 0) IncreaseAP(std::exchange(paidEnergy, 0), paidPool);
    for (int kind = 0; kind < static_cast<int>(BoostItems::Count); ++kind) GiveBackBoost(*this, BoostItems{kind});
}

void ZSystem::TurnBackFromBattle() {
    RefundBattle();
    missiontype = MissionType::Normal;
    SwitchState(GAME_STATE_LOADING_MAP);
    ShowNotify("This battle could not be loaded.");
}

void ZSystem::EnterBattle() {
    endBattle = false;
    LeaveBattleMenu();
    if (gameOldState != GAME_STATE_LOADING_SENCE && gameOldState != GAME_STATE_FASTLOGIN) return;

    isGameStarted = false;
    paidEnergy = 0;
    if (player) player->Init();
    // Time stands still until the loading screen has gone.
    PauseGame();
}

void ZSystem::EnterBattleMenu() {
    if (gameOldState != GAME_STATE_ACTION_PHRASE) return;
    PauseGame();
    isGamePaused = true;
}

void ZSystem::LeaveBattleMenu() {
    if (gameOldState != GAME_STATE_IGM) return;
    ResumeGame();
    isGamePaused = false;
}

// ---- The title menu

void ZSystem::SwitchStateEnterGameNormal(bool hideAll) {
    if (!goSuperMenu) return;
    SwitchIfAlive(splashScreenControlButtons[TitleControls::StatusCheck], false);
    SwitchIfAlive(splashScreenControlButtons[TitleControls::DownloadBar], false);
    for (const std::size_t control : TitleControls::Play) SwitchIfAlive(splashScreenControlButtons[control], !hideAll);
}

void ZSystem::OpenCheckingStatus() { SwitchIfAlive(splashScreenControlButtons[TitleControls::StatusCheck], true); }

void ZSystem::SuperMenuPlay() { LeaveTitleMenu(NONE); }

void ZSystem::LeaveTitleMenu(DNAStatusSaveLoadWhenEntered status) {
    // The logo stays until the loading screen has faded in with its own, or it would blink.
    if (goSuperMenu && goGameLogo) goGameLogo->PutUnder(goSuperMenu->Parent());
    if (goSuperMenu) goSuperMenu->Destroy();
    if (goLangChoose) goLangChoose->Destroy();
    isClickPlay = true;
    SwitchState(GAME_STATE_LOADING_MAP);
    enterGameStatus = status;
    EnterGameTrigger();
}

void ZSystem::TellAndLeaveTitleMenu(std::string outcome, DNAStatusSaveLoadWhenEntered status) {
    ShowOkBox(std::move(outcome), On(this, [this, status] { LeaveTitleMenu(status); }));
}

void ZSystem::OnCheckSaveGameComplete(CheckSaveLoadResult result) {
    if (result != CheckSaveLoadResult::CANCEL) {
        LeaveTitleMenu(result == CheckSaveLoadResult::SUCCESS ? LOAD_SUCCESS : LOAD_FAIL);
    } else if (isConfirmedLoadData) {
        TellAndLeaveTitleMenu("Load data was canceled.", LOAD_CANCEL);
    } else {
        TellAndLeaveTitleMenu("Save data was canceled.", SAVE_CANCEL);
    }
}

// ---- Its cloud check

void ZSystem::LoadFromCloud() {
    ShowYesNoBox("Do you want to check and load saved data on cloud ?", On(this, [this] { BeginCloudCheck(true); }),
                 Unowned([] { Preferences::Set("isAskedLoadData", 1); }));
}

void ZSystem::SaveToCloud() {
    ShowYesNoBox("Do you want to save data to cloud ?", On(this, [this] { BeginCloudCheck(false); }));
}

void ZSystem::BeginCloudCheck(bool isLoad) {
    isConfirmedLoadData = isLoad;
    checkingLoadDataState = CHECKLOADDATA_STATE_LOGIN;
}

void ZSystem::StepCloudCheck() {
    // Cleared first: an answer may come inside the call that asks for it.
    switch (std::exchange(checkingLoadDataState, CHECKLOADDATA_STATE_NONE)) {
    case CHECKLOADDATA_STATE_LOGIN: SignInForCloudCheck(); break;
    case CHECKLOADDATA_STATE_OPENCOMPAREDATA:  // the player has agreed already, so no compare screen asks again
    case CHECKLOADDATA_STATE_LOADDATA:
        if (isConfirmedLoadData) {
            client->LoadUserData(On(this, &ZSystem::OnCloudCheckAnswered));
        } else {
            client->SaveUserData(On(this, &ZSystem::OnCloudCheckAnswered));
        }
        break;
    case CHECKLOADDATA_STATE_LOADSUCCESS:
        if (isConfirmedLoadData) {
            Preferences::Set("isAskedLoadData", 1);
            TellAndLeaveTitleMenu("Load data from cloud successful.", LOAD_SUCCESS);
        } else {
            TellAndLeaveTitleMenu("Save data to cloud successful.", SAVE_SUCCESS);
        }
        break;
    case CHECKLOADDATA_STATE_LOADFAILED:
        if (isConfirmedLoadData) {
            TellAndLeaveTitleMenu("Failed to load data or there is no data on cloud.", LOAD_FAIL);
        } else {
            TellAndLeaveTitleMenu("Failed to save data to cloud.", SAVE_FAIL);
        }
        break;
    default: break;
    }
}

void ZSystem::SignInForCloudCheck() {
    ShowWaitBox();
    if (gPGSManager().isSignedIn()) {
        checkingLoadDataState = CHECKLOADDATA_STATE_OPENCOMPAREDATA;
        return;
    }
    gPGSManager().SignIn(On(this, [this](GPGSResult result) {
        const bool isSignedIn = result == GPGSResult::SUCCESS;
        checkingLoadDataState = isSignedIn ? CHECKLOADDATA_STATE_OPENCOMPAREDATA : CHECKLOADDATA_STATE_LOADFAILED;
    }));
}

void ZSystem::OnCloudCheckAnswered(int code) {
    // The waiting box has no button, so every answer must lead on.
    if (code != SaveLoadResultCode::SUCCESS) {
        checkingLoadDataState = CHECKLOADDATA_STATE_LOADFAILED;
        return;
    }
    if (isConfirmedLoadData) {
        SaveGameLocal(true);
        haveCloudData = false;
    }
    checkingLoadDataState = CHECKLOADDATA_STATE_LOADSUCCESS;
}

}  // namespace game
