#pragma once

#include "game/Game.hpp"

namespace game {

/// The PvP screen.
class PvPUI {
public:
    /// Its tabs. `Total` stands for the one that was open last.
    enum class PvPTabIndex { Global, Personal, Total };

    static inline Static<bool> isLoginPvP;

    static void RequestCloseWithDelay(float /*delayTime*/, bool /*needToCloseRegionMap*/) {
        PENDING("closes the PvP screen after the delay");
    }
};

}  // namespace game
