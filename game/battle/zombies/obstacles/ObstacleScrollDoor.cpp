#include "game/battle/zombies/obstacles/ObstacleScrollDoor.hpp"

namespace game {
namespace {

/// Degrees to either side.
constexpr float ShutterSwing = 6;

}  // namespace

void ObstacleScrollDoor::Describe(ClassList<ObstacleScrollDoor>& it) { FIELDS(shakeeffect, scrollup); }

void ObstacleScrollDoor::OnCreate() {
    shakeeffect->SetOn(false);
    scrollup->SetOn(false);
    InitLayer();
}

void ObstacleScrollDoor::GetAttackEffect() {
    const Vec3 angles = Object().LocalEuler();
    Shake(*shakeeffect, {ShutterSwing, angles.y, angles.z}, {-ShutterSwing, angles.y, angles.z});
}

void ObstacleScrollDoor::Down() {
    ObstacleBase::Down();
    scrollup->Play();
}

}  // namespace game
