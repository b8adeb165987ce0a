#include "game/battle/zombies/obstacles/ObstaclePrisonDoor.hpp"

namespace game {

void ObstaclePrisonDoor::Describe(ClassList<ObstaclePrisonDoor>& it) {
    FIELDS(shakeeffect, moveDir, moveTarget, TimeOpen);
}

void ObstaclePrisonDoor::OnCreate() {
    shakeeffect->SetOn(false);
    InitLayer();
}

void ObstaclePrisonDoor::GetAttackEffect() {
    const Vec3 place = Object().LocalPosition();
    Shake(*shakeeffect, place, place + moveDir);
}

void ObstaclePrisonDoor::Down() {
    Open(*shakeeffect, Object().LocalPosition(), moveTarget, TimeOpen);
    ObstacleBase::Down();
}

}  // namespace game
