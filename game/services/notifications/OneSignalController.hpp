#pragma once

#include "engine/scene/Component.hpp"
#include "engine/services/Push.hpp"
#include "game/Game.hpp"

namespace game {

/// Joins the game to the push service: it keeps the device's id there in the hub's `oneSignalId`, and reports when the
/// player comes by a notice.
class OneSignalController : public Component {
public:
    /// Asks the service for the device's id until there is one.
    void AskForId();

    static void Describe(ClassList<OneSignalController>& it);

private:
    void OnStart() override;
    void OnIds(const Push::Ids& ids);
    static void HandleNotificationOpened(const std::string& message);
};

}  // namespace game
