#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The platform's game services.
class GameCenterMng : public Component {
public:
    static bool IsAlreadyInitGC() {
        PENDING("asks whether the game services were set up");
        return false;
    }

    static void Describe(ClassList<GameCenterMng>&) {}
};

}  // namespace game
