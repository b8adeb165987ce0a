#pragma once

#include "game/Game.hpp"

namespace game {

/// The screen of a live event with ranks.
class StPatrickEvent {
public:
    static void ShowEvent() { PENDING("opens the rank event's screen"); }
};

}  // namespace game
