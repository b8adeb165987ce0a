/*
 * Evaluates keyed curves: `At` folds the asked time into the range of the keys, finds the two keys
 * around it and blends them with a cubic. It relies on the keys being in order of time.
 */
#include "engine/animation/Curve.hpp"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

/// The cubic that meets both keys with their slopes.
float Between(const CurveKey& from, const CurveKey& to, float time) {
    const float span = to.time - from.time;
    const float share = (time - from.time) / span;
    const float rest = 1 - share;
    return rest * rest * ((1 + 2 * share) * from.value + share * span * from.slopeOut) +
           share * share * ((1 + 2 * rest) * to.value - rest * span * to.slopeIn);
}

// Rounding down keeps times before the start in range too: -0.5 with a period of 2 gives 1.5.
float Repeated(float time, float period) { return time - period * std::floor(time / period); }

float TimeWithinKeys(const Curve& curve, float time) {
    const float first = curve.FirstTime();
    const float length = curve.LastTime() - first;
    if (curve.ends == Curve::Ends::Held || length <= 0) return time;
    if (curve.ends == Curve::Ends::Loop) return first + Repeated(time - first, length);
    // With keys from 0 to 2, time 3 becomes 2 - |3 - 2| = 1, on the way back.
    return first + length - std::abs(Repeated(time - first, 2 * length) - length);
}

}  // namespace

void CurveKey::Describe(ClassList<CurveKey>& it) { FIELDS(time, value, slopeIn, slopeOut); }

void Curve::Describe(ClassList<Curve>& it) { FIELDS(keys, ends); }

Curve Curve::Straight(float fromTime, float fromValue, float toTime, float toValue) {
    const float slope = toTime > fromTime ? (toValue - fromValue) / (toTime - fromTime) : 0;
    return {.keys = {{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}}};
}

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    const float within = TimeWithinKeys(*this, time);
    // The key must be strictly later, so the span that `Between` divides by is above 0 even when
    // two keys share a time.
    const auto next = std::find_if(keys.begin(), keys.end(), [&](const CurveKey& key) { return key.time > within; });
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    return Between(next[-1], *next, within);
}

}  // namespace engine
