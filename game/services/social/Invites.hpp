#pragma once

#include <string_view>

#include "game/Game.hpp"

namespace game {

class ZSystem;

/// Friends whom the player brought into the game.
struct Invites {
    /// Asks how many have joined since the last time, and counts them.
    static void CountNewFriends(ZSystem& hub, std::string_view ownSocialId);
    static void Register(std::string_view friendSocialId);
};

}  // namespace game
