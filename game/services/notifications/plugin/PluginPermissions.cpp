#include "game/services/notifications/plugin/PluginPermissions.hpp"

#include "game/services/notifications/plugin/NotificationManager.hpp"

namespace game {
namespace {

/// The title, the question, and the reminder that the device's settings can still allow it.
constexpr std::size_t BoxTextCount = 3;

/// None for what Android grants without a question.
std::optional<AndroidPermission> PermissionFor(Permissions::Kind kind) {
    switch (kind) {
    case Permissions::Kind::Storage: return AndroidPermission::WRITE_EXTERNAL_STORAGE;
    case Permissions::Kind::Camera: return AndroidPermission::CAMERA;
    case Permissions::Kind::Notifications: return std::nullopt;
    }
    return std::nullopt;
}

}  // namespace

void PluginPermissions::Ask(Kind kind, std::vector<std::string> texts, Handler<bool> done) {
    if (const auto permission = PermissionFor(kind)) {
        texts.resize(BoxTextCount);
        Services::Get<NotificationManager>().NotifySystemPermission(*permission, texts[0], texts[1], texts[2]);
    }
    LocalPermissions::Ask(kind, std::move(texts), std::move(done));
}

}  // namespace game
