#include "game/quests/screens/GuiSkipQuestController.hpp"

#include "game/quests/screens/GuiSkipQuestEvent.hpp"

namespace game {

Ref<SceneObject> GuiSkipQuestController::Init() {
    guiEvent = MakeScreen<GuiSkipQuestEvent>();
    return GuiController::Init();
}

void GuiSkipQuestController::Show(const Values& params) {
    guiEvent->Show(params.at(0).As<int>(), params.size() > 1 && params[1].As<bool>());
}

void GuiSkipQuestController::Hide(const Values& params) {
    OnClosed.Raise(params.empty() ? 0 : params[0].As<int>());
    guiObject->SetOn(false);
}

}  // namespace game
