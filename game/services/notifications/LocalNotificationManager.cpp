#include "game/services/notifications/LocalNotificationManager.hpp"

namespace game {

void LocalNotificationManager::PushNotificationFullAP(int) { PENDING("schedules the reminder"); }

void LocalNotificationManager::PushNotificationFullWorldOpsAP(int) { PENDING("schedules the reminder"); }

void LocalNotificationManager::PushNotificationFullPVPAP(int) { PENDING("schedules the reminder"); }

void LocalNotificationManager::CancelFullAPNotifications() { PENDING("cancels the reminder"); }

void LocalNotificationManager::CancelFullAPWorldOpsNotifications() { PENDING("cancels the reminder"); }

void LocalNotificationManager::CancelFullAPPVPNotifications() { PENDING("cancels the reminder"); }

void LocalNotificationManager::PushNotificationDailyMission(int) { PENDING("schedules the reminder"); }

void LocalNotificationManager::PushNotificationUpgradeGunCompleted(int, bool) { PENDING("schedules the reminder"); }

}  // namespace game
