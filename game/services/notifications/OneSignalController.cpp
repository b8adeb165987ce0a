#include "game/services/notifications/OneSignalController.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/services/Settings.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {

void OneSignalController::Describe(ClassList<OneSignalController>& it) { METHODS(AskForId); }

void OneSignalController::OnStart() {
    Push& push = Services::Get<Push>();
    push.opened.Add(&OneSignalController::HandleNotificationOpened);
    push.Begin(Settings::Get("pushAppId"));
    AskForId();
}

void OneSignalController::AskForId() { Services::Get<Push>().AskIds(On(this, &OneSignalController::OnIds)); }

void OneSignalController::OnIds(const Push::Ids& ids) {
    constexpr float SecondsBetweenQuestions = 1;
    ZSystem::instance()->oneSignalId = ids.userId;
    if (ids.userId.empty()) CallLater("AskForId", SecondsBetweenQuestions);
}

void OneSignalController::HandleNotificationOpened(const std::string& message) {
    using Dashboard = TrackingManager::LogDashboard;
    TrackingManager::LogOpenGameFromNotification(message, Dashboard::FACEBOOK | Dashboard::APPSFLYER);
}

}  // namespace game
