#pragma once

#include "game/Game.hpp"

namespace game {

/// The screen of a live event with crates.
class HalloweenEvent {
public:
    static void ShowEvent() { PENDING("opens the crate event's screen"); }
};

}  // namespace game
