#pragma once

#include "engine/services/Notifications.hpp"
#include "game/Game.hpp"
#include "game/services/notifications/plugin/NativeLibrary.hpp"

namespace game {

/// A notice that the plug-in is to show. The setters may come in any order before it is handed over.
class Notification {
public:
    Notification(NativeLibrary& plugin, std::string smallResource, std::string contentTitle, std::string contentText,
                 Notifications::Style type);

    void SetLargeIcon(const Notifications::Picture& picture);
    /// `content` stands below the picture.
    void SetBigPicture(const Notifications::Picture& picture, std::string content);
    void SetContentInfo(std::string contentInfo);
    /// The time that the notice names, in milliseconds since 1970.
    void SetWhen(std::int64_t time);
    /// Milliseconds, in turn still and shaking.
    void SetVibrate(std::vector<std::int64_t> pattern);
    /// The colour is 0xAARRGGBB.
    void SetLights(std::uint32_t colour, std::int32_t onMs, std::int32_t offMs);
    /// One that stays when the player wipes the others away.
    void SetSticky(bool sticky);
    void EnableSound(bool enable);

    const std::shared_ptr<NativeObject>& Native() const { return notificationObj; }

private:
    std::shared_ptr<NativeObject> notificationObj;
};

}  // namespace game
