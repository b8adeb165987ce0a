#pragma once

#include "game/Game.hpp"

namespace game {

/// The developers' bot, which plays one mission after the other.
class AutoPlay {
public:
    /// The game has moved on: the bot looks for what to do next.
    void CheckNewAction() { PENDING("has the auto-play bot plan anew"); }
};

}  // namespace game
