#include "game/offers/DialogLoginRewardController.hpp"

#include "game/offers/daily/DialogLoginReward.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

Ref<SceneObject> DialogLoginRewardController::Init() {
    dialog = MakeScreen<DialogLoginReward>();
    return GuiController::Init();
}

void DialogLoginRewardController::Show(const Values& /*params*/) { dialog->ShowMe(); }

void DialogLoginRewardController::Hide(const Values& /*params*/) {
    if (guiObject->IsOn()) dialog->HideMe();
}

void DialogLoginRewardController::RebuildSkinPacks() {
    if (const Ref<DialogLoginReward> made = GuiManager::instance()->dialogLoginRewardController->dialog)
        made->RebuildSkinPacks();
}

}  // namespace game
