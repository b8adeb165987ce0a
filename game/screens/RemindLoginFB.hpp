#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Reminds the player now and then of the login to the social network.
class RemindLoginFB : public Component {
public:
    /// Whether a reminder is due. If so, it counts as given now.
    static bool IsShowRemindFB() {
        PENDING("asks whether the player is to be reminded of the social login");
        return false;
    }
    void Show() { PENDING("shows the reminder of the social login"); }

    static void Describe(ClassList<RemindLoginFB>&) {}
};

}  // namespace game
