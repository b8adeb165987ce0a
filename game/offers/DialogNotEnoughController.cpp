#include "game/offers/DialogNotEnoughController.hpp"

#include "game/offers/DialogNotEnough.hpp"

namespace game {

Ref<SceneObject> DialogNotEnoughController::Init() {
    dialog = MakeScreen<DialogNotEnough>();
    dialog->Init();
    return GuiController::Init();
}

void DialogNotEnoughController::Show(const Values& params) {
    dialog->ShowMe(params);
    isShowing = true;
}

void DialogNotEnoughController::Hide(const Values& /*params*/) {
    dialog->HideMe();
    isShowing = false;
}

}  // namespace game
