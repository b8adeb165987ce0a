#pragma once

#include "game/Game.hpp"

namespace game {

/// The PvP screen.
class PvPUI {
public:
    static void RequestCloseWithDelay(float /*delayTime*/, bool /*needToCloseRegionMap*/) {
        PENDING("closes the PvP screen after the delay");
    }
};

}  // namespace game
