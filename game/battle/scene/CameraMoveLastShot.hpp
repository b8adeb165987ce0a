#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Sweeps the camera about behind the replay's bullet.
class CameraMoveLastShot : public Component {
public:
    /// The corners of the box that it stays in, in the bullet's space.
    void SetupRange(const Vec3& /*least*/, const Vec3& /*most*/) { PENDING("keeps the box"); }
    /// Along each axis.
    void SetupSpeed(const Vec3& /*speed*/, const Vec3& /*acceleration*/) { PENDING("keeps the speeds"); }
    void StartMoving() { PENDING("starts the sweep"); }
};

}  // namespace game
