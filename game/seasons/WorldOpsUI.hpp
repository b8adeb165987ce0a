#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The World Ops screen.
class WorldOpsUI : public Component {
public:
    /// Its tabs. `Total` stands for the one that was open last.
    enum class RankingType { Chest, Global, Personal, Squad, Total };

    static inline Static<bool> isLoginWorldOps;

    void Hide() { PENDING("closes the World Ops screen"); }
    static void RefreshShortly() { PENDING("waits a moment and fills the screen anew, as when it is switched on"); }
    static void RequestCloseWithDelay(float /*delayTime*/, bool /*needToCloseRegionMap*/) {
        PENDING("closes the World Ops screen after the delay");
    }
};

}  // namespace game
