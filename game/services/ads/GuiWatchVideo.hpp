#pragma once

#include "game/Game.hpp"

namespace game {

/// The offer to watch a video after some missions.
class GuiWatchVideo {
public:
    static void Show() { PENDING("queues the offer of gold for a video, when it is due"); }
    static void SetBattle() { PENDING("counts a mission towards the next video offer"); }
};

}  // namespace game
