#pragma once

#include "game/Game.hpp"
#include "game/seasons/gear/GearType.hpp"

namespace game {

/// A piece of gear that a fighter wears.
struct PlayerGearInfo {
    GearType type{};
    int id = 0;
    int level = 0;
};

}  // namespace game
