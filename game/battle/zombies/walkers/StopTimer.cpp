/*
 * Tells when the explorer has stayed near a body for a whole Period; the first near call marks the
 * spot, and later ones count down from there.
 */
#include "game/battle/zombies/walkers/StopTimer.hpp"

namespace game {

bool StopTimer::HasStalled(const Vec3& body, const Vec3& explorer, float nearness, float deltaTime) {
    const bool isCounting = isRunning && stopDelay > 0;
    if (glm::distance(isCounting ? stopMarker : body, explorer) >= nearness) {
        Reset();
        return false;
    }
    if (isCounting) {
        stopDelay -= deltaTime;
        return false;
    }
    if (isRunning) return true;

    isRunning = true;
    stopDelay = Period;
    stopMarker = body;
    return false;
}

void StopTimer::RunOut() {
    // With no delay left, the next HasStalled within nearness returns true at once.
    isRunning = true;
    stopDelay = 0;
}

}  // namespace game
