#pragma once

#include "game/events/screens/GuiChallengePopupEvent.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the challenge's popup as a screen of its own.
class GuiChallengePopupEventController : public GuiController {
public:
    Ref<GuiChallengePopupEvent> guiChallengePopupEvent;  ///< none until it is first shown

    Ref<SceneObject> Init() override {
        guiChallengePopupEvent = MakeScreen<GuiChallengePopupEvent>();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { guiChallengePopupEvent->Show(); }
};

}  // namespace game
