/*
 * Puts a battle back to its beginning without loading a scene: the click handler filters for one
 * button, then the helper clears away the old battle, sets up the new one and resets the player.
 */
#include "game/screens/UIReplay.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/input/Input.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/result/UIResultControl.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

void RestartBattle(ZSystem& hub, Gameplay& battle) {
    // A result screen serves one battle only.
    GuiManager::instance()->uiResultControl->DestroyThisUI();
    hub.zombilePool->DeSpawnAll();
    // These flags sit in the hub, outside the battle object, so they are cleared here by hand.
    hub.isGameEnded = hub.isHoldPauseButton = false;
    battle.InitBattleData();
    battle.InitZombieWaves();
    battle.StartInitBattle();
    battle.currZombieActive = 0;
    hub.player->Replay();
    CutSceneManager::SkipCutScence();
}

}  // namespace

void UIReplay::Describe(ClassList<UIReplay>& it) { METHODS(OnClick); }

void UIReplay::OnClick() {
    // `OnClick` is given no sender, so it asks the input what is under the pointer.
    const Ref<SceneObject> clicked = Input::Hovered();
    if (!clicked || clicked->name != "OKBtn") return;
    RestartBattle(*ZSystem::instance(), *Gameplay::instance());
    Object().SetTreeOn(false);
}

}  // namespace game
