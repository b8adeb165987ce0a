#pragma once

#include "game/Game.hpp"

namespace game {

/// Speaks to the season server about World Ops.
class WorldOpsServerController {
public:
    static void WORequest_PushScore(int /*score*/) { PENDING("sends a battle's score"); }
};

}  // namespace game
