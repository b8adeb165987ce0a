#include "game/battle/hud/BattleScreens.hpp"

#include "game/battle/cutscene/CutSceneUIController.hpp"
#include "game/battle/hud/ComboController.hpp"
#include "game/battle/hud/GiftController.hpp"
#include "game/battle/hud/MainUIController.hpp"
#include "game/battle/hud/PlayerBehitController.hpp"
#include "game/battle/hud/RadaController.hpp"
#include "game/battle/hud/ShotPopupController.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void ShowBattleScreens() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Show(gui->mainUIController);
    gui->Show(gui->cutsceneUIController);
    gui->Show(gui->playerBehitController);
    gui->Show(gui->shotPopupController);
    gui->Show(gui->comboController);
    gui->Show(gui->giftController);
    gui->Show(gui->radaController);
}

Ref<MainUIEvent> Hud() { return GuiManager::instance()->mainUIController->mainUIEvent; }
Ref<ShotPopup> ShotPopups() { return GuiManager::instance()->shotPopupController->shotPopup; }
Ref<Combo> KillCombo() { return GuiManager::instance()->comboController->combo; }
Ref<PlayerBehit> HitMarks() { return GuiManager::instance()->playerBehitController->playerBehit; }
Ref<Rada> Radar() { return GuiManager::instance()->radaController->rada; }
Ref<Gift> Gifts() { return GuiManager::instance()->giftController->gift; }

}  // namespace game
