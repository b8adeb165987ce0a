#include "game/battle/scene/CameraMoveLastShot.hpp"

#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"

namespace game {
namespace {

/// The blur grows with the flight. At its full speed what rushes past is smeared so much that it doesn't flash.
constexpr float BlurPerTimeScale = 3;

}  // namespace

void CameraMoveLastShot::SetupRange(const Vec3& least, const Vec3& most) {
    for (int axis = 0; axis < Vec3::length(); ++axis) {
        SwingAlong(axis).min = least[axis];
        SwingAlong(axis).max = most[axis];
    }
}

void CameraMoveLastShot::SetupSpeed(const Vec3& speed, const Vec3& acceleration) {
    for (int axis = 0; axis < Vec3::length(); ++axis) {
        SwingAlong(axis).speed = speed[axis];
        SwingAlong(axis).accelerate = acceleration[axis];
    }
}

void CameraMoveLastShot::StartMoving() {
    followstate = MoveState::FollowCamera;
    ChangeDirection();
}

/// Each axis sets out from rest towards the middle of the box.
void CameraMoveLastShot::ChangeDirection() {
    for (int axis = 0; axis < Vec3::length(); ++axis) {
        Swing& swing = SwingAlong(axis);
        swing.direct = Object().LocalPosition()[axis] > (swing.min + swing.max) / 2 ? -1 : 1;
        swing.curSpeed = 0;
        swing.isSpeedUp = true;
    }
}

void CameraMoveLastShot::FollowZombie() {
    followstate = MoveState::FollowZombie;
    // The blur stands for the camera's motion, and would smear a still picture as well.
    if (const Ref<Camera> camera = Get<Camera>()) camera->filters.blur = 0;
}

void CameraMoveLastShot::OnFrame() {
    if (followstate != MoveState::FollowCamera || Clock::Scale() <= 0) return;
    if (const Ref<Camera> camera = Get<Camera>()) camera->filters.blur = BlurPerTimeScale * Clock::Scale();
    Vec3 place = Object().LocalPosition();
    for (int axis = 0; axis < Vec3::length(); ++axis)
        place[axis] = SwingAlong(axis).Step(place[axis], Clock::FrameTime());
    Object().SetLocalPosition(place);
}

float CameraMoveLastShot::Swing::Step(float place, float seconds) {
    if (isSpeedUp) {
        if (curSpeed < speed) curSpeed += seconds * accelerate;
    } else {
        if (curSpeed > 0) curSpeed -= seconds * accelerate;
        if (curSpeed <= 0) {
            direct = -direct;
            isSpeedUp = true;
        }
    }
    const float next = place + direct * curSpeed * seconds;
    if (direct > 0 ? next > max : next < min) isSpeedUp = false;
    return next;
}

}  // namespace game
