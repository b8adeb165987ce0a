#include "game/battle/hud/BattleScreens.hpp"

#include "game/battle/cutscene/CutSceneUIController.hpp"
#include "game/battle/hud/ComboController.hpp"
#include "game/battle/hud/GiftController.hpp"
#include "game/battle/hud/MainUIController.hpp"
#include "game/battle/hud/PlayerBehitController.hpp"
#include "game/battle/hud/RadaController.hpp"
#include "game/battle/hud/ShotPopupController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

std::array<Ref<GuiController>, 7> ControllersOfBattle(const GuiManager& gui) {
    return {gui.mainUIController, gui.cutsceneUIController, gui.playerBehitController, gui.shotPopupController,
            gui.comboController,  gui.giftController,       gui.radaController};
}

}  // namespace

void ShowBattleScreens() {
    const Ref<GuiManager> gui = GuiManager::instance();
    for (const Ref<GuiController> controller : ControllersOfBattle(*gui)) gui->Show(controller);
}

void RemoveBattleScreens() {
    // At the program's end the shell may have gone before the battle.
    const Ref<GuiManager> gui = GuiManager::instance();
    if (!gui || !LoadingManager::instance()) return;
    for (const Ref<GuiController> controller : ControllersOfBattle(*gui))
        if (controller) controller->DestroyThisUI();
}

void PauseBattleFor(ScreenId screen) {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Hide(gui->mainUIController);
    gui->Open(screen);
    ZSystem::instance()->SwitchState(GameState::GAME_STATE_IGM);
}

void ResumeBattle() {
    GuiManager::instance()->Open(ScreenId::mainUIController);
    ZSystem::instance()->SwitchState(GameState::GAME_STATE_ACTION_PHRASE);
}

Ref<MainUIEvent> Hud() { return GuiManager::instance()->mainUIController->mainUIEvent; }
Ref<ShotPopup> ShotPopups() { return GuiManager::instance()->shotPopupController->shotPopup; }
Ref<Combo> KillCombo() { return GuiManager::instance()->comboController->combo; }
Ref<PlayerBehit> HitMarks() { return GuiManager::instance()->playerBehitController->playerBehit; }
Ref<Rada> Radar() { return GuiManager::instance()->radaController->rada; }
Ref<Gift> Gifts() { return GuiManager::instance()->giftController->gift; }

}  // namespace game
