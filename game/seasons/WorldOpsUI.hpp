#pragma once

#include "game/Game.hpp"

namespace game {

/// The World Ops screen.
class WorldOpsUI {
public:
    static void RequestCloseWithDelay(float /*delayTime*/, bool /*needToCloseRegionMap*/) {
        PENDING("closes the World Ops screen after the delay");
    }
};

}  // namespace game
