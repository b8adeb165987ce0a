#pragma once

#include "game/battle/hud/Combo.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the kill combo.
class ComboController : public GuiController {
public:
    Ref<Combo> combo;

    Ref<SceneObject> Init() override {
        combo = MakeScreen<Combo>();
        return GuiController::Init();
    }
};

}  // namespace game
