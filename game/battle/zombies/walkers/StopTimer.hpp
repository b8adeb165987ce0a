#pragma once

#include "engine/core/Math.hpp"
#include "game/Game.hpp"

namespace game {

/// Tells when a walking zombie is getting nowhere: its explorer has stayed with its body for `Period` seconds.
class StopTimer {
public:
    static constexpr float Period = 0.5f;

    /// One step of a walk. `nearness` is the distance below which the explorer counts as not having moved.
    bool HasStalled(const Vec3& body, const Vec3& explorer, float nearness, float deltaTime);
    void Reset() { isRunning = false; }
    /// Makes the next step that gets nowhere count at once.
    void RunOut();

private:
    bool isRunning = false;
    float stopDelay = 0;  ///< seconds left
    Vec3 stopMarker;      ///< where the body stood when the timer started
};

}  // namespace game
