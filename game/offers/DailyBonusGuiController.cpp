#include "game/offers/DailyBonusGuiController.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/offers/daily/DailyBonusGui.hpp"

namespace game {

Ref<SceneObject> DailyBonusGuiController::Init() {
    dailyBonusGui = MakeScreen<DailyBonusGui>();
    return GuiController::Init();
}

void DailyBonusGuiController::Show(const Values& params) {
    if (params.at(0).As<bool>()) return dailyBonusGui->ShowViewOnly();
    dailyBonusGui->ShowMe();
    ZSystem::instance()->ShowIconFacebookAndGoogle();
}

void DailyBonusGuiController::Hide(const Values& /*params*/) {
    if (guiObject->IsOn()) dailyBonusGui->HideMe();
}

void DailyBonusGuiController::Reset(const Values& /*params*/) {
    dayGetRealTime = 0;
    isConnectingSV = false;
}

}  // namespace game
