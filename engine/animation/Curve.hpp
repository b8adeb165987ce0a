#pragma once

#include <vector>

#include "engine/core/Class.hpp"

namespace engine {

/// A point that a curve goes through.
struct CurveKey {
    float time = 0;
    float value = 0;
    float slopeIn = 0;   ///< change of value per unit of time as the curve arrives
    float slopeOut = 0;  ///< and as it leaves

    static void Describe(ClassList<CurveKey>& it);
};

/// A number that changes smoothly with time; a field that content can fill.
struct Curve {
    /// What the curve does before its first key and after its last.
    enum class Ends { Held, Loop, PingPong };

    std::vector<CurveKey> keys;  ///< in order of time
    Ends ends = Ends::Held;

    /// The straight line between two points.
    static Curve Straight(float fromTime, float fromValue, float toTime, float toValue);

    /// 0 for a curve without keys.
    float At(float time) const;
    bool IsEmpty() const { return keys.empty(); }
    float FirstTime() const { return keys.empty() ? 0 : keys.front().time; }
    float LastTime() const { return keys.empty() ? 0 : keys.back().time; }

    static void Describe(ClassList<Curve>& it);
};

}  // namespace engine
