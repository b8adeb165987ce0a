#include "game/screens/options/OptionControllerController.hpp"

#include "game/screens/options/OptionController.hpp"

namespace game {

Ref<SceneObject> OptionControllerController::Init() {
    optionController = MakeScreen<OptionController>();
    return GuiController::Init();
}

void OptionControllerController::Show(const Values& /*params*/) {
    optionController->ShowMe();
    isShowing = true;
}

void OptionControllerController::Hide(const Values& /*params*/) { optionController->HideMe(); }

}  // namespace game
