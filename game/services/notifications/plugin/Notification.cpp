#include "game/services/notifications/plugin/Notification.hpp"

#include "game/services/notifications/DefineClass.hpp"

namespace game {
namespace {

std::vector<std::int32_t> Signed(const std::vector<std::uint32_t>& pixels) { return {pixels.begin(), pixels.end()}; }

}  // namespace

Notification::Notification(NativeLibrary& plugin, std::string smallResource, std::string contentTitle,
                           std::string contentText, Notifications::Style type)
    : notificationObj(plugin.Construct(
          DefineClass::ANDROID_JAVA_CLASS_HOST_NOTIFICATION,
          {std::move(smallResource), std::move(contentTitle), std::move(contentText), NumberOf(type)})) {}

void Notification::SetLargeIcon(const Notifications::Picture& picture) {
    notificationObj->Call("setLargeIcon", {Signed(picture.pixels), picture.width, picture.height});
}

void Notification::SetBigPicture(const Notifications::Picture& picture, std::string content) {
    notificationObj->Call("setBigPicture", {Signed(picture.pixels), picture.width, picture.height, std::move(content)});
}

void Notification::SetContentInfo(std::string contentInfo) {
    notificationObj->Call("setContentInfo", {std::move(contentInfo)});
}

void Notification::SetWhen(std::int64_t time) { notificationObj->Call("setWhen", {time}); }

void Notification::SetVibrate(std::vector<std::int64_t> pattern) {
    notificationObj->Call("setVibrate", {std::move(pattern)});
}

void Notification::SetLights(std::uint32_t colour, std::int32_t onMs, std::int32_t offMs) {
    notificationObj->Call("setLights", {static_cast<std::int32_t>(colour), onMs, offMs});
}

void Notification::SetSticky(bool sticky) { notificationObj->Call("setSticky", {sticky}); }

void Notification::EnableSound(bool enable) { notificationObj->Call("enableSound", {enable}); }

}  // namespace game
