#pragma once

#include "game/quests/event_screens/EventNotiPopup.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the popup that announces an event.
class EventNotyPopupController : public GuiController {
public:
    Ref<EventNotiPopup> eventpopup;  ///< none until it is first shown

    Ref<SceneObject> Init() override {
        eventpopup = MakeScreen<EventNotiPopup>();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { eventpopup->Show(); }
};

}  // namespace game
