#pragma once

#include "game/battle/hud/MainUIEvent.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the battle's HUD.
class MainUIController : public GuiController {
public:
    Ref<MainUIEvent> mainUIEvent;

    Ref<SceneObject> Init() override {
        mainUIEvent = MakeScreen<MainUIEvent>();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { mainUIEvent->Show(); }
};

}  // namespace game
