#include "game/offers/DailyBonusGuiController.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/offers/daily/DailyBonusGui.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"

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
    if (!guiObject->IsOn()) return;
    dailyBonusGui->HideMe();
    // Whoever has today's reward is reminded of the next one.
    const Ref<LocalNotificationManager> reminders = ZSystem::instance()->notificationManager;
    if (reminders) reminders->InitDailyNotifications();
}

void DailyBonusGuiController::Reset(const Values& /*params*/) {
    dayGetRealTime = 0;
    isConnectingSV = false;
}

}  // namespace game
