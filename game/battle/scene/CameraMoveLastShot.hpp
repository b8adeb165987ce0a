#pragma once

#include <array>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Sweeps the camera about behind the replay's bullet: along each axis it speeds up, brakes once it has left a box,
/// and comes back.
class CameraMoveLastShot : public Component {
public:
    enum class MoveState { FollowCamera, FollowZombie };

    /// The corners of the box, in the bullet's space.
    void SetupRange(const Vec3& least, const Vec3& most);
    /// Along each axis; it brakes as hard as it speeds up.
    void SetupSpeed(const Vec3& speed, const Vec3& acceleration);
    void StartMoving();
    /// Ends the sweep where it is.
    void FollowZombie();

private:
    /// The motion along one axis.
    struct Swing {
        float min = 0;
        float max = 0;
        float speed = 0;  ///< the top speed
        float accelerate = 0;
        float direct = 1;  ///< 1 or -1
        float curSpeed = 0;
        bool isSpeedUp = true;

        /// Gives the next place.
        float Step(float place, float seconds);
    };

    void OnFrame() override;
    void ChangeDirection();
    Swing& SwingAlong(int axis) { return swings.at(static_cast<std::size_t>(axis)); }

    std::array<Swing, 3> swings;
    MoveState followstate = MoveState::FollowCamera;
};

}  // namespace game
