#include "game/ui/GuiAchievementEventController.hpp"

#include "game/screens/GuiAchievementEvent.hpp"

namespace game {

Ref<SceneObject> GuiAchievementEventController::Init() {
    guiAchievementEvent = MakeScreen<GuiAchievementEvent>();
    return GuiController::Init();
}

void GuiAchievementEventController::Show(const Values& /*params*/) { guiAchievementEvent->Show(); }

void GuiAchievementEventController::Hide(const Values& /*params*/) { guiAchievementEvent->Hide(); }

}  // namespace game
