#pragma once

#include "engine/services/Notifications.hpp"
#include "game/Game.hpp"

namespace game {

/// How a reminder unfolds in the device's list.
struct DefineClass {
    static constexpr Notifications::Style NOTIFICATION_STYLE_BIG_TEXT = Notifications::Style::BigText;
    static constexpr Notifications::Style NOTIFICATION_STYLE_BIG_PICTURE = Notifications::Style::BigPicture;
    static constexpr Notifications::Style NOTIFICATION_STYLE_INBOX = Notifications::Style::Inbox;
};

}  // namespace game
