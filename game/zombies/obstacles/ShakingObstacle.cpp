/*
 * Kills the tween it was handed once `TimeShake` of game time has passed.
 */
#include "game/zombies/obstacles/ShakingObstacle.hpp"

#include "engine/core/Clock.hpp"

namespace game {

void ShakingObstacle::Describe(ClassList<ShakingObstacle>& it) { FIELDS(TimeShake); }

void ShakingObstacle::StopInTime(WidgetTween& tween) {
    // A later call replaces the tween and restarts the wait.
    shaking = tween;
    timeEffect = Clock::GameTime() + TimeShake;
}

void ShakingObstacle::OnFrame() {
    if (!shaking || Clock::GameTime() <= timeEffect) return;
    shaking->Kill();
    shaking = nullptr;
}

}  // namespace game
