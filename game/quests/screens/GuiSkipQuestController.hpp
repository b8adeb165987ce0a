#pragma once

#include "engine/core/Event.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

class GuiSkipQuestEvent;

/// Shown with the id of a quest, or with that of an achievement and `true`. Hidden with the id for `OnClosed`.
class GuiSkipQuestController : public GuiController {
public:
    Ref<GuiSkipQuestEvent> guiEvent;
    Event<int> OnClosed;  ///< brings the quest that the dialog was about; no quest has the id 0 or -1

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
    void Hide(const Values& params) override;

    static void Describe(ClassList<GuiSkipQuestController>&) {}
};

}  // namespace game
