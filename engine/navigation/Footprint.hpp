#pragma once

#include <array>

#include "engine/core/Math.hpp"

namespace engine {

class NavObstacle;

/// An upright box in the world.
struct Footprint {
    Vec3 centre;
    Vec3 halfSize;
    Quat heading;  ///< about the vertical

    /// The smallest one round a box obstacle as it stands now.
    static Footprint Of(const NavObstacle& box);

    /// Its outline at the height of its centre, wider by `margin` on every side.
    std::array<Vec3, 4> Corners(float margin) const;

    bool operator==(const Footprint&) const = default;
};

}  // namespace engine
