#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/GuiController.hpp"

namespace engine {
class Label;
class Toggle;
}  // namespace engine

namespace game {

/// For developers, in a paused battle: sets the player's health, mana and money to the numbers that are typed in. What
/// holds no number stays as it is.
class GuiPlayerSettingEvent : public Component {
public:
    Ref<Label> maxHPLbl, maxMPLbl, regMPLbl, payMoney, gameMoney;
    Ref<Toggle> cbGunType1, cbGunType2, cbGunType3;  ///< do nothing; at most one is checked

    /// Acts on the name of what was clicked.
    void OnClick(Ref<SceneObject> clicked);

    static void Describe(ClassList<GuiPlayerSettingEvent>& it);

private:
    void OnCreate() override;
    void Apply() const;
};

class GuiPlayerSettingController : public GuiController {
public:
    Ref<GuiPlayerSettingEvent> guiEvent;

    Ref<SceneObject> Init() override {
        guiEvent = MakeScreen<GuiPlayerSettingEvent>();
        return GuiController::Init();
    }
    // Hidden but active, it would still take the back key.
    void Show(const Values& /*params*/) override { guiObject->SetOn(true); }
    void Hide(const Values& /*params*/) override { guiObject->SetOn(false); }
};

}  // namespace game
