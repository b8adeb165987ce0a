#pragma once

#include "game/battle/cutscene/CutSceneUIEvent.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the overlay of cut-scenes.
class CutSceneUIController : public GuiController {
public:
    Ref<CutSceneUIEvent> cutsceneUIEvent;

    Ref<SceneObject> Init() override {
        cutsceneUIEvent = MakeScreen<CutSceneUIEvent>();
        cutsceneUIEvent->Init();
        return GuiController::Init();
    }
};

}  // namespace game
