/*
 * Turns the clicks of one dialog into a choice of aim smoothing. Clicking a choice only moves the
 * check mark; the input manager is not touched until "BtnOK" applies the choice, hides the dialog
 * and resumes the battle.
 */
#include "game/screens/developer/GuiMovingSetting.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/player/InputManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/screens/developer/NamedChoices.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void GuiMovingSettingEvent::Describe(ClassList<GuiMovingSettingEvent>& it) { FIELDS(cbType1, cbType2, cbType3); }

void GuiMovingSettingEvent::OnCreate() { HearButtons(*this); }

void GuiMovingSettingEvent::OnClick(Ref<SceneObject> clicked) {
    if (!clicked) return;
    // "BtnOK" is not among these names, so confirming leaves the check mark where it is for
    // `Apply` to read.
    CheckOnly(clicked->name, {{"Type1", cbType1}, {"Type2", cbType2}, {"Type3", cbType3}});
    if (clicked->name != "BtnOK") return;
    Apply();
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Hide(gui->uiMovingSettingController);
    ResumeBattle();
}

void GuiMovingSettingEvent::Apply() const {
    // A reference, so the assignments below write straight into the input manager.
    SmoothType& smoothing = ZSystem::instance()->inputManager->smoothType;
    if (cbType1->GetValue()) {
        smoothing = SmoothType::SMOOTH_TYPE_1;
    } else if (cbType2->GetValue()) {
        smoothing = SmoothType::SMOOTH_TYPE_2;
    } else if (cbType3->GetValue()) {
        smoothing = SmoothType::SMOOTH_TYPE_3;
    }
}

}  // namespace game
