#pragma once

#include "game/Game.hpp"

namespace game {

/// The world map's list of friends.
class GuiFBEvent {
public:
    static void Hide() { PENDING("closes the list of friends"); }
};

}  // namespace game
