#pragma once

#include "game/battle/hud/ShotPopup.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the badges of shots.
class ShotPopupController : public GuiController {
public:
    Ref<ShotPopup> shotPopup;

    Ref<SceneObject> Init() override {
        shotPopup = MakeScreen<ShotPopup>();
        return GuiController::Init();
    }
};

}  // namespace game
