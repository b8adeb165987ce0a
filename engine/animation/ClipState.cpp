#include "engine/animation/ClipState.hpp"

#include <algorithm>

#include "engine/animation/DueEvents.hpp"

namespace engine {

void ClipState::FadeTo(float target, float seconds) {
    if (!(seconds > Stretch::Tolerance)) {
        weight = target;
        fadeRate = heldWeight = 0;
        return;
    }
    // Asked for in every frame, a fade must still end: it never slows down on the way to the same target.
    const float rate = std::max(std::abs(target - weight), heldWeight) / seconds;
    fadeRate = target == fadeTarget ? std::max(fadeRate, rate) : rate;
    fadeTarget = target;
}

void ClipState::StepFade(float seconds) {
    if (!(fadeRate > 0)) return;
    const float step = fadeRate * seconds;
    weight = Towards(weight, fadeTarget, step);
    heldWeight = Towards(heldWeight, 0, step);
    if (weight != fadeTarget || heldWeight > 0) return;
    fadeRate = 0;
    isOver = fadeTarget == 0;
}

}  // namespace engine
