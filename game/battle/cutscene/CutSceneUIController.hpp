#pragma once

#include "game/battle/cutscene/CutSceneUIEvent.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the overlay of cut-scenes.
class CutSceneUIController : public GuiController {
public:
    Ref<CutSceneUIEvent> cutSceneUIEvent;

    Ref<SceneObject> Init() override {
        cutSceneUIEvent = MakeScreen<CutSceneUIEvent>();
        return GuiController::Init();
    }
};

}  // namespace game
