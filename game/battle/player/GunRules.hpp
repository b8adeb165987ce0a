#pragma once

#include <algorithm>

#include "engine/core/Math.hpp"
#include "engine/core/Numbers.hpp"
#include "game/Game.hpp"

// The arithmetic of shooting and aiming.

namespace game {

/// `roll` is 0 to 99.
constexpr bool IsCriticalRoll(int roll, float fatalPercent) { return static_cast<float>(roll) < fatalPercent; }

constexpr int HitDamage(int damage, bool isCrit) { return isCrit ? Add(damage, damage) : damage; }

/// `roll` is 1 to 100, `chance` 0 to 1.
constexpr bool IsInstantKillRoll(int roll, float chance) { return chance >= static_cast<float>(roll) / 100; }

/// The speed at which a shot's clip keeps up with the gun. It is never slowed down.
constexpr float FireClipSpeed(float clipSeconds, int millisecondsPerShot) {
    if (millisecondsPerShot < 1) return 1;
    return std::max(1.f, clipSeconds / (static_cast<float>(millisecondsPerShot) / 1000));
}

/// Holds an angle to the range from `least` to `most`, however many turns it is away: one outside goes to the nearer
/// end. A range of a full turn holds nothing.
inline float HoldAngle(float degrees, float least, float most) {
    const float middle = (least + most) / 2, reach = (most - least) / 2;
    const float fromMiddle = WrapAngle(degrees - middle + 180) - 180;
    if (fromMiddle > reach) return most;
    return fromMiddle < -reach ? least : degrees;
}

}  // namespace game
