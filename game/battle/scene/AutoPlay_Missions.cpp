#include "engine/core/Clock.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/ui/GuiController.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr double SecondsToThink = 1.5;

bool IsTouchAskedFor() {
    const Ref<SceneObject> prompt = LoadingManager::instance()->touchToPlay;
    return prompt && prompt->IsActive();
}

bool IsPreviewOpen() {
    return GuiManager::instance()->uiZombie3DController && ZSystem::instance()->isOpenIntroNewZombie;
}

void PassLoadingScreen() {
    if (IsTouchAskedFor()) return LoadingManager::instance()->OnTouchToPlay();
    if (!IsPreviewOpen()) return;
    LoadingManager::instance()->IsReadyPlay2();
    GuiManager::instance()->Hide(GuiManager::instance()->uiZombie3DController.As<GuiController>());
}

void CloseResult() {
    const Ref<ControlResult> result = ZSystem::instance()->isGameEnded ? Scenes::First<ControlResult>() : nullptr;
    if (result && result->IsPromptShown()) result->Close();
}

}  // namespace

void AutoPlay::SetOn(bool on) {
    isAutoProcessMission = isAutoPlayBattle = on;
    CheckNewAction();
}

void AutoPlay::CheckNewAction() {
    if (!isAutoProcessMission) return;
    needchecknewaction = true;
    timenewaction = Clock::RealTime() + SecondsToThink;
}

void AutoPlay::Update() {
    if (!isAutoProcessMission || !needchecknewaction || Clock::RealTime() <= timenewaction) return;
    needchecknewaction = false;
    TakeNextStep();
}

bool AutoPlay::isInLoadingScene() {
    const GameState state = ZSystem::instance()->gameCurState();
    if (state == GameState::GAME_STATE_ACTION_PHRASE) return IsTouchAskedFor() || IsPreviewOpen();
    return state == GameState::GAME_STATE_LOADING_SENCE;
}

/// Most steps make the game move on, which plans the next.
void AutoPlay::TakeNextStep() {
    if (const Ref<ZMessageBox> box = ZMessageBox::instance(); box->isMessageBoxShowing) {
        box->Hide();
        return CheckNewAction();
    }
    switch (ZSystem::instance()->gameCurState()) {
    case GameState::GAME_STATE_LOADING_SENCE: return PassLoadingScreen();
    case GameState::GAME_STATE_ACTION_PHRASE: PassLoadingScreen(); return CloseResult();
    case GameState::GAME_STATE_MAP: return StepOnMap();
    default: return;
    }
}

void AutoPlay::StepOnMap() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<GuiManager> gui = GuiManager::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_BATLE) {
        if (const Ref<BattleEquip> screen = gui->battleEquip()) screen->OnPlayClick();
    } else if (!hub->listBtnBack.empty()) {
        const Ref<SceneObject> button = hub->listBtnBack.front();
        const Input::Concerning concerning(button);
        Tell(button, "OnClick");
        CheckNewAction();
    } else if (hub->subMapState() == SubMapState::MAP_STATE_NONE) {
        gui->bigMap->QuickPlay();
    }
}

}  // namespace game
