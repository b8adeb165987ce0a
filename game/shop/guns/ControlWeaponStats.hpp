#pragma once

#include "engine/core/Numbers.hpp"
#include "game/Game.hpp"

namespace game {

/// The stat bars of a gun.
class ControlWeaponStats {
public:
    /// The accuracy that is shown for a spread radius; more is better.
    static float GetAccuracyValue(float radius) { return ToHundredths((16 - (radius + 16)) * 1.5f + 70); }

    /// The shots a second that are shown for the milliseconds between two.
    static float GetFirerateValue(float interval) { return interval > 0 ? ToHundredths(1000 / interval) : 0; }

private:
    static float ToHundredths(float value) { return static_cast<float>(Nearest(value * 100.) / 100.); }
};

}  // namespace game
