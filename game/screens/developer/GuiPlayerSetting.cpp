/*
 * Lets typed numbers overwrite the state of the player and the hub. Clicks arrive at one handler
 * that goes by name; the labels are not read until "BtnOK", after which the dialog hides and the
 * battle resumes.
 */
#include "game/screens/developer/GuiPlayerSetting.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/screens/developer/NamedChoices.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void GuiPlayerSettingEvent::Describe(ClassList<GuiPlayerSettingEvent>& it) {
    FIELDS(maxHPLbl, maxMPLbl, regMPLbl, payMoney, gameMoney, cbGunType1, cbGunType2, cbGunType3);
}

void GuiPlayerSettingEvent::OnCreate() { HearButtons(*this); }

void GuiPlayerSettingEvent::OnClick(Ref<SceneObject> clicked) {
    if (!clicked) return;
    CheckOnly(clicked->name, {{"Gun1", cbGunType1}, {"Gun2", cbGunType2}, {"Gun3", cbGunType3}});
    if (clicked->name != "BtnOK") return;
    Apply();
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Hide(gui->uiPlayerSettingController);
    ResumeBattle();
}

void GuiPlayerSettingEvent::Apply() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    PlayerController& player = *hub->player;
    // Yields an empty optional for text that is no whole number. The checks below test for that
    // and not for zero, so a typed 0 is applied.
    const auto typed = [](Ref<Label> label) { return ParseWhole<int>(label->GivenText()); };
    if (const auto health = typed(maxHPLbl)) {
        // The maximum goes first, so that the current value is set under the new limit. Typing 500
        // passes 500 to both.
        player.SetMaxHP(*health);
        player.SetCurHP(*health);
    }
    if (const auto mana = typed(maxMPLbl)) {
        player.SetMaxMP(*mana);
        player.SetCurMP(*mana);
    }
    if (const auto regained = typed(regMPLbl)) player.SetRegMP(*regained);
    if (const auto gold = typed(payMoney)) hub->SetPayMoney(*gold);
    if (const auto cash = typed(gameMoney)) hub->SetGameMoney(*cash);
}

}  // namespace game
