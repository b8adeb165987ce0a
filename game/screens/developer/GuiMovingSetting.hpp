#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/GuiController.hpp"

namespace engine {
class Toggle;
}

namespace game {

/// For developers, in a paused battle: chooses how the aim is smoothed. No button opens it.
class GuiMovingSettingEvent : public Component {
public:
    Ref<Toggle> cbType1, cbType2, cbType3;  ///< with none checked the smoothing stays

    /// Acts on the name of what was clicked.
    void OnClick(Ref<SceneObject> clicked);

    static void Describe(ClassList<GuiMovingSettingEvent>& it);

private:
    void OnCreate() override;
    void Apply() const;
};

class GuiMovingSettingController : public GuiController {
public:
    Ref<GuiMovingSettingEvent> guiEvent;

    Ref<SceneObject> Init() override {
        guiEvent = MakeScreen<GuiMovingSettingEvent>();
        return GuiController::Init();
    }
    // Hidden but active, it would still take the back key.
    void Show(const Values& /*params*/) override { guiObject->SetOn(true); }
    void Hide(const Values& /*params*/) override { guiObject->SetOn(false); }
};

}  // namespace game
