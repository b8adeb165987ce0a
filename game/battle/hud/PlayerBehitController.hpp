#pragma once

#include "game/battle/hud/PlayerBehit.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the marks of hits on the player.
class PlayerBehitController : public GuiController {
public:
    Ref<PlayerBehit> playerBehit;

    Ref<SceneObject> Init() override {
        playerBehit = MakeScreen<PlayerBehit>();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { playerBehit->ShowMe(); }
};

}  // namespace game
