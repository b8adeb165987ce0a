#pragma once

#include "game/quests/event_screens/GuiRecommendPackEvent.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the screen of the packs on sale.
class GuiRecommendPackController : public GuiController {
public:
    Ref<GuiRecommendPackEvent> guiRecommendPackEvent;  ///< none until it is first shown

    Ref<SceneObject> Init() override {
        guiRecommendPackEvent = MakeScreen<GuiRecommendPackEvent>();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { guiRecommendPackEvent->Show(); }
};

}  // namespace game
