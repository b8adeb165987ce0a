#include "game/missions/result/UIResultControl.hpp"

#include "game/battle/Gameplay.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/missions/result/ControlResult.hpp"

namespace game {

Ref<SceneObject> UIResultControl::Init() {
    controlResult = MakeScreen<ControlResult>();
    controlResult->Init();
    // When a load begins the battle is still there; when the screen is removed it no longer is.
    LoadingManager::instance()->LoadingSceneStart.Add(controlResult, &ControlResult::Settle);
    return GuiController::Init();
}

void UIResultControl::Show(const Values& /*params*/) { controlResult->ShowMe(); }

void UIResultControl::OnPause(bool paused) {
    if (paused) SettleOnTheWayOut();
}

void UIResultControl::OnQuit() {
    // The game's own way of quitting has saved, or has chosen not to.
    if (!Object().IsDying()) SettleOnTheWayOut();
}

void UIResultControl::SettleOnTheWayOut() {
    const Ref<Gameplay> battle = Gameplay::instance();
    const Ref<ZSystem> hub = ZSystem::instance();
    if (battle && hub->isGameStarted && !hub->endBattle) battle->WinWithoutFinish();
    if (controlResult) controlResult->Settle();
}

}  // namespace game
