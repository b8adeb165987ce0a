#pragma once

#include "game/battle/hud/Rada.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the radar.
class RadaController : public GuiController {
public:
    Ref<Rada> rada;

    Ref<SceneObject> Init() override {
        rada = MakeScreen<Rada>();
        return GuiController::Init();
    }
};

}  // namespace game
