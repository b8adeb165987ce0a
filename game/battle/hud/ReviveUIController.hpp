#pragma once

#include "game/battle/hud/ReviveUI.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the dialog after the player's death.
class ReviveUIController : public GuiController {
public:
    Ref<ReviveUI> reviveUI;

    Ref<SceneObject> Init() override {
        reviveUI = MakeScreen<ReviveUI>();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { reviveUI->Show(); }
    void Hide(const Values& /*params*/) override { reviveUI->Hide(); }
};

}  // namespace game
