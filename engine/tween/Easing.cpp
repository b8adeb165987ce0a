/*
 * Turns a share of the time into a share of the way. `Eased` settles both ends itself, so the
 * formulas needn't be exact there, and several curves are another one mirrored, as 1 - f(1 -
 * share).
 */
#include "engine/tween/Easing.hpp"

#include "engine/core/Math.hpp"

namespace engine {
namespace {

float Squared(float number) { return number * number; }

/// A fall and three hops, each a quarter as high as the one before.
float Bounce(float share) {
    // Neighbouring pieces meet at 1: at time 2, for example, 0.25 + 0.75 and 0.0625 + 0.9375. A
    // changed offset would make the value jump.
    const float time = share * 2.75f;  // in units of the first fall
    if (time < 1) return Squared(time);
    if (time < 2) return Squared(time - 1.5f) + 0.75f;
    if (time < 2.5f) return Squared(time - 2.25f) + 0.9375f;
    return Squared(time - 2.625f) + 0.984375f;
}

float Overshoot(float share) {
    constexpr float Swing = 1.70158f;  // gives a tenth
    const float left = 1 - share;
    // At share 0.5 this gives about 1.088, already past the end.
    return 1 + Squared(left) * (Swing - (Swing + 1) * left);
}

}  // namespace

float Eased(Easing easing, float share) {
    // Written as a negation so that NaN gives 0 too.
    if (!(share > 0)) return 0;
    if (share >= 1) return 1;
    switch (easing) {
    case Easing::Linear: break;
    case Easing::SineIn: return 1 - std::cos(share * Pi / 2);
    case Easing::SineOut: return std::sin(share * Pi / 2);
    case Easing::SineInOut: return (1 - std::cos(share * Pi)) / 2;
    case Easing::BounceIn: return Bounce(share);
    case Easing::BounceOut: return 1 - Bounce(1 - share);
    case Easing::QuadIn: return Squared(share);
    case Easing::QuadOut: return 1 - Squared(1 - share);
    case Easing::QuadInOut: return share < 0.5f ? 2 * Squared(share) : 1 - 2 * Squared(1 - share);
    case Easing::BackOut: return Overshoot(share);
    }
    return share;
}

}  // namespace engine
