#pragma once

#include "engine/services/Notifications.hpp"
#include "game/Game.hpp"

namespace game {

struct DefineClass {
    // The classes of the notices' plug-in on Android.
    static constexpr const char* ANDROID_JAVA_CLASS_HOST_NOTIFICATION_MANAGER =
        "com.pelmor.qxnotification.HostNotificationManager";
    static constexpr const char* ANDROID_JAVA_CLASS_HOST_NOTIFICATION = "com.pelmor.qxnotification.HostNotification";
    static constexpr const char* ANDROID_JAVA_CLASS_QXNOTIFICATION = "com.pelmor.qxnotification.QXNotification";

    // How a reminder unfolds in the device's list.
    static constexpr Notifications::Style NOTIFICATION_STYLE_BIG_TEXT = Notifications::Style::BigText;
    static constexpr Notifications::Style NOTIFICATION_STYLE_BIG_PICTURE = Notifications::Style::BigPicture;
    static constexpr Notifications::Style NOTIFICATION_STYLE_INBOX = Notifications::Style::Inbox;
};

}  // namespace game
