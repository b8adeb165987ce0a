#pragma once

#include <optional>

#include "engine/core/Math.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"
#include "game/battle/player/GunType.hpp"

namespace game {

/// One shot, or one pellet of it, along a straight line.
struct Shot {
    GunType kind = GunType::Normal;
    Vec3 from, to;
    bool freezeBySkin = false;
    int order = 0;              ///< of a pellet among the others; each has its own trail
    Ref<SceneObject> shooter;   ///< none for the player
    std::optional<int> damage;  ///< of another shooter's hit; for the player's, the gun draws it
};

}  // namespace game
