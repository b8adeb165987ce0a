#pragma once

#include <cmath>

#include "engine/core/Math.hpp"
#include "game/Game.hpp"

/// The distances behind the game's own hit tests. They are inline, since each shot asks them for many limbs.
namespace game::MathfEx {

inline constexpr float PI = 3.1415927f;
inline constexpr float HALF_PI = 1.5707964f;
inline constexpr float TWO_PI = 6.2831855f;
inline constexpr float DEGREE_PER_PI = 57.29578f;  ///< degrees in a radian
inline constexpr float SMALL_NUM = 0.000001f;

/// The part of a segment that is nearest to a point.
enum class SegmentPart { Start = 1, End = 2, Inside = 4 };

inline float SqrLength(const Vec3& way) { return glm::dot(way, way); }

/// Whether two points are less than `range` apart.
inline bool Approx(const Vec3& val, const Vec3& about, float range) { return SqrLength(val - about) < range * range; }

inline float SqrDistancePointToSegment(const Vec3& point, const Vec3& lineP1, const Vec3& lineP2,
                                       SegmentPart& closestPoint) {
    const Vec3 way = lineP2 - lineP1;
    const float along = glm::dot(point - lineP1, way);
    if (along <= 0) {
        closestPoint = SegmentPart::Start;
        return SqrLength(point - lineP1);
    }
    const float whole = SqrLength(way);
    if (along >= whole) {
        closestPoint = SegmentPart::End;
        return SqrLength(point - lineP2);
    }
    closestPoint = SegmentPart::Inside;
    return SqrLength(point - (lineP1 + along / whole * way));
}

/// Also gives the nearest point on each segment. Either may have no length.
inline float SqrDistanceSegmentToSegment(const Vec3& start1, const Vec3& end1, const Vec3& start2, const Vec3& end2,
                                         Vec3& closestPt1, Vec3& closestPt2) {
    // A place on a segment, from 0 to 1. The division waits until the place is known to lie there.
    struct Share {
        float part, whole;
        float Divided() const { return std::abs(part) < SMALL_NUM ? 0 : part / whole; }
    };

    const Vec3 way1 = end1 - start1, way2 = end2 - start2, gap = start1 - start2;
    const float square1 = SqrLength(way1), square2 = SqrLength(way2), mixed = glm::dot(way1, way2);
    const float gapAlong1 = glm::dot(way1, gap), gapAlong2 = glm::dot(way2, gap);
    const float skew = square1 * square2 - mixed * mixed;

    // The nearest places on the endless lines, with the first held to its segment.
    Share first{mixed * gapAlong2 - square2 * gapAlong1, skew};
    Share second{square1 * gapAlong2 - mixed * gapAlong1, skew};
    if (skew < SMALL_NUM || first.part < 0) {
        first = {0, 1};
        second = {gapAlong2, square2};
    } else if (first.part > first.whole) {
        first = {1, 1};
        second = {gapAlong2 + mixed, square2};
    }

    // Holding the second to its segment moves the first once more.
    if (second.part < 0 || square2 == 0) {
        second = {0, 1};
        first = {glm::clamp(-gapAlong1, 0.f, square1), square1};
    } else if (second.part > second.whole) {
        second = {1, 1};
        first = {glm::clamp(mixed - gapAlong1, 0.f, square1), square1};
    }

    const Vec3 along1 = first.Divided() * way1, along2 = second.Divided() * way2;
    closestPt1 = start1 + along1;
    closestPt2 = start2 + along2;
    return SqrLength(gap + along1 - along2);
}

}  // namespace game::MathfEx
