/*
 * Wraps a box obstacle, however it is tilted or scaled, in an upright box that turns about the
 * vertical alone, and gives that box's outline.
 */
#include "engine/navigation/Footprint.hpp"

#include "engine/navigation/NavObstacle.hpp"

namespace engine {

Footprint Footprint::Of(const NavObstacle& box) {
    const SceneObject& object = box.Object();
    // Of two axes at right angles, at least one is far from the vertical.
    const Vec3 level = std::abs(object.Forward().y) < 0.7f ? object.Forward() : object.Right();
    Footprint footprint{.centre = object.ToWorld(box.centre), .heading = Facing({level.x, 0, level.z})};
    for (int axis = 0; axis < 3; ++axis) {
        const Vec3 halfEdge = Vec3(object.WorldMatrix()[axis]) * (box.size[axis] / 2);
        // A half edge adds its extent along the heading's axes, so the sum encloses a tilted box:
        // seen along them, half edges (3, 4, 0) and (-4, 3, 0) make 7 by 7.
        footprint.halfSize += glm::abs(glm::conjugate(footprint.heading) * halfEdge);
    }
    return footprint;
}

std::array<Vec3, 4> Footprint::Corners(float margin) const {
    const Vec3 right = heading * Axis::Right * (halfSize.x + margin);
    const Vec3 forward = heading * Axis::Forward * (halfSize.z + margin);
    return {centre - right - forward, centre - right + forward, centre + right + forward, centre + right - forward};
}

}  // namespace engine
