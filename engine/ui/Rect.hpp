#pragma once

#include "engine/core/Math.hpp"

namespace engine {

/// An upright rectangle, from its lower left to its upper right corner.
struct Rect {
    Vec2 low;
    Vec2 high;

    static Rect Around(const Vec2& centre, const Vec2& size) { return {centre - size / 2.f, centre + size / 2.f}; }

    Vec2 Size() const { return high - low; }
    Vec2 Centre() const { return (low + high) / 2.f; }
    /// The point at these shares of its width and height.
    Vec2 At(const Vec2& shares) const { return low + Size() * shares; }
    bool IsEmpty() const { return !(low.x < high.x && low.y < high.y); }
    bool Contains(const Vec2& point) const {
        return point.x >= low.x && point.x <= high.x && point.y >= low.y && point.y <= high.y;
    }

    /// The part that lies in both; empty when there is none.
    Rect CutTo(const Rect& other) const { return {glm::max(low, other.low), glm::min(high, other.high)}; }
    /// The smallest rectangle that holds both.
    Rect JoinedWith(const Rect& other) const { return {glm::min(low, other.low), glm::max(high, other.high)}; }

    bool operator==(const Rect&) const = default;
};

}  // namespace engine
