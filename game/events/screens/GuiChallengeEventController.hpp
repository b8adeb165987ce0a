#pragma once

#include "game/events/screens/GuiChallengeEvent.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the challenge screen.
class GuiChallengeEventController : public GuiController {
public:
    Ref<GuiChallengeEvent> guiChallengeEvent;  ///< none until it is first shown

    Ref<SceneObject> Init() override {
        guiChallengeEvent = MakeScreen<GuiChallengeEvent>();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { guiChallengeEvent->Show(); }
};

}  // namespace game
