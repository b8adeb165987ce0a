#include "game/services/notifications/plugin/NotificationManager.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "game/services/notifications/DefineClass.hpp"

namespace game {

NotificationManager::NotificationManager(std::shared_ptr<NativeLibrary> library)
    : plugin(std::move(library)),
      notificationManager(plugin->Class(DefineClass::ANDROID_JAVA_CLASS_HOST_NOTIFICATION_MANAGER)) {}

void NotificationManager::CreateNotificationChannel(std::string channelId, std::string channelName,
                                                    std::string channelDesc) {
    notificationManager->Call("createNotificationChannel",
                              {std::move(channelId), std::move(channelName), std::move(channelDesc)});
}

void NotificationManager::RemoveAllBadger() { notificationManager->Call("removeAllBadger", {}); }

void NotificationManager::Schedule(int id, Notice notice, Plan plan) {
    Notification notification(*plugin, notice.smallIcon, notice.title, notice.text, notice.style);
    if (notice.largeIcon) notification.SetLargeIcon(*notice.largeIcon);
    if (notice.bigPicture) notification.SetBigPicture(*notice.bigPicture, notice.text);
    notification.SetContentInfo(notice.byLine);
    notification.EnableSound(notice.hasSound);
    notification.SetWhen(0);
    notification.SetVibrate({notice.vibrationMs.begin(), notice.vibrationMs.end()});
    notification.SetLights(notice.lightColour, notice.lightOnMs, notice.lightOffMs);
    notification.SetSticky(notice.isSticky);
    ShowAt(plan.utc, id, notification, plan.intervalMs, plan.rangeMs);
}

void NotificationManager::Cancel(int id) { notificationManager->Call("cancel", {id}); }

void NotificationManager::CancelAll() { notificationManager->Call("cancelAll", {}); }

void NotificationManager::ShowNotification(int id, const Notification& notification) {
    notificationManager->Call("showNotification", {id, notification.Native()});
}

void NotificationManager::ShowNotification(int id, const Notification& notification, Date triggerAt,
                                           std::int64_t interval, std::int64_t intervalRange) {
    ShowAt(ToUtc(triggerAt), id, notification, interval, intervalRange);
}

void NotificationManager::ShowNotification(int id, const Notification& notification, std::int64_t triggerIn,
                                           std::int64_t interval, std::int64_t intervalRange) {
    const Duration wait = Duration::FromMs(static_cast<double>(triggerIn));
    ShowAt(Clock::Utc() + wait, id, notification, interval, intervalRange);
}

void NotificationManager::ShowAt(Date utc, int id, const Notification& notification, std::int64_t interval,
                                 std::int64_t intervalRange) {
    notificationManager->Call("showNotification", {id, notification.Native(), UnixMs(utc), interval, intervalRange});
}

void NotificationManager::ShowDailyNotification(int id, int firstTimePointAt, std::int64_t firstTriggerAt, int hour1,
                                                int hour2, int hour3, std::int64_t intervalRange,
                                                const Notification& no1, const Notification& no2,
                                                const Notification& no3) {
    notificationManager->Call("ShowNotificationDaily", {id, firstTimePointAt, firstTriggerAt, hour1, hour2, hour3,
                                                        intervalRange, no1.Native(), no2.Native(), no3.Native()});
}

void NotificationManager::NotifySystemPermission(AndroidPermission permission, std::string popupTitle,
                                                 std::string popupContent, std::string remindEnableInSettings) {
    notificationManager->Call("NotifySystemPermission", {GetPermittionStr(permission), std::move(popupTitle),
                                                         std::move(popupContent), std::move(remindEnableInSettings)});
}

std::string NotificationManager::GetPermittionStr(AndroidPermission permittion) {
    return "android.permission." + NameOf(permittion);
}

}  // namespace game
