#pragma once

#include "game/Game.hpp"

namespace game {

/// The platform's game services.
class GameCenterMng {
public:
    static bool IsAlreadyInitGC() {
        PENDING("asks whether the game services were set up");
        return false;
    }
};

}  // namespace game
