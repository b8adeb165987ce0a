#include "game/battle/zombies/obstacles/ShakingObstacle.hpp"

#include "engine/core/Clock.hpp"

namespace game {

void ShakingObstacle::Describe(ClassList<ShakingObstacle>& it) { FIELDS(TimeShake); }

void ShakingObstacle::BeginShake(WidgetTween& tween) {
    if (!shaking) {
        restPosition = Object().LocalPosition();
        restAngles = Object().LocalEuler();
    }
    shaking = tween;
    timeEffect = Clock::GameTime() + TimeShake;
}

void ShakingObstacle::OnFrame() {
    if (!shaking || Clock::GameTime() <= timeEffect) return;
    shaking->Kill();
    shaking = nullptr;
    if (!IsStanding()) return;
    // Left where each shake happens to end, it would wander open blow by blow.
    Object().SetLocalPosition(restPosition);
    Object().SetLocalEuler(restAngles);
}

}  // namespace game
