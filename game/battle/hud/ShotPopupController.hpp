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
        shotPopup->Init();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { shotPopup->ShowMe(); }
};

}  // namespace game
