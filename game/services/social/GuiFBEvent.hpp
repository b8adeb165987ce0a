#pragma once

#include "game/Game.hpp"

namespace game {

/// The world map's list of friends.
class GuiFBEvent {
public:
    /// Opens it as soon as the friends have arrived; when forced, at once.
    static void ShowFriendList(bool /*forceShowWithoutFB*/) { PENDING("opens the list of friends"); }
    /// After an invitation went out.
    static void RefreshInvitableBoard() { PENDING("takes friends who were just invited off their board"); }
    static void Hide() { PENDING("closes the list of friends"); }
};

}  // namespace game
