#pragma once

#include "game/Game.hpp"

namespace game {

/// The offer to watch a video after some missions.
class GuiWatchVideo {
public:
    static void SetBattle() { PENDING("counts a mission towards the next video offer"); }
};

}  // namespace game
