#pragma once

#include "engine/core/Date.hpp"
#include "game/services/notifications/plugin/Notification.hpp"

namespace game {

/// By their names the device knows its permissions; they are numbered as the device's settings list them.
enum class AndroidPermission : std::int32_t {
    ACCESS_COARSE_LOCATION,
    ACCESS_FINE_LOCATION,
    ADD_VOICEMAIL,
    BODY_SENSORS,
    CALL_PHONE,
    CAMERA,
    GET_ACCOUNTS,
    PROCESS_OUTGOING_CALLS,
    READ_CALENDAR,
    READ_CALL_LOG,
    READ_CONTACTS,
    READ_EXTERNAL_STORAGE,
    READ_PHONE_STATE,
    READ_SMS,
    RECEIVE_MMS,
    RECEIVE_SMS,
    RECEIVE_WAP_PUSH,
    RECORD_AUDIO,
    SEND_SMS,
    USE_SIP,
    WRITE_CALENDAR,
    WRITE_CALL_LOG,
    WRITE_CONTACTS,
    WRITE_EXTERNAL_STORAGE
};

/// Has Android show the notices, through a plug-in there. The program for that device puts it in place:
/// `Services::Replace<Notifications>(std::make_unique<NotificationManager>(library))`.
class NotificationManager : public Notifications {
public:
    explicit NotificationManager(std::shared_ptr<NativeLibrary> library);

    void CreateNotificationChannel(std::string channelId, std::string channelName, std::string channelDesc) override;
    void RemoveAllBadger() override;
    void Schedule(int id, Notice notice, Plan plan) override;
    void Cancel(int id) override;
    void CancelAll() override;

    /// Now, at a local time, or in `triggerIn` milliseconds. Then again each `interval` for as long as `intervalRange`,
    /// both in milliseconds; -1 is never.
    void ShowNotification(int id, const Notification& notification);
    void ShowNotification(int id, const Notification& notification, Date triggerAt, std::int64_t interval,
                          std::int64_t intervalRange);
    void ShowNotification(int id, const Notification& notification, std::int64_t triggerIn, std::int64_t interval,
                          std::int64_t intervalRange);
    /// Three notices in turn, each at its hour of the day.
    void ShowDailyNotification(int id, int firstTimePointAt, std::int64_t firstTriggerAt, int hour1, int hour2,
                               int hour3, std::int64_t intervalRange, const Notification& no1, const Notification& no2,
                               const Notification& no3);

    /// Asks the player for it in a box of the plug-in. `remindEnableInSettings` is for one who refused for good.
    void NotifySystemPermission(AndroidPermission permission, std::string popupTitle, std::string popupContent,
                                std::string remindEnableInSettings);
    static std::string GetPermittionStr(AndroidPermission permittion);

private:
    void ShowAt(Date utc, int id, const Notification& notification, std::int64_t interval, std::int64_t intervalRange);

    std::shared_ptr<NativeLibrary> plugin;
    std::shared_ptr<NativeObject> notificationManager;  ///< the class of the plug-in that keeps the notices
};

}  // namespace game
