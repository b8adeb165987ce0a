/*
 * Vector, angle and rotation arithmetic over glm that also gives a defined result where the
 * mathematics has none, such as for a zero direction. Most of it rests on `Normalised`, which
 * turns such input into a zero vector or no rotation, and callers test for that. `Facing` falls
 * back on `TurnBetween`, which turns through `AroundAxis` by the `Angle` between its directions.
 * No function keeps state.
 */
#include "engine/core/Math.hpp"

#include "engine/core/Numbers.hpp"

namespace engine {
namespace {

/// Below this length a vector is rounding noise, not a direction.
constexpr float NoLength = 1e-7f;

template <class Vector>
Vector UnitOrRest(const Vector& v) {
    const float length = glm::length(v);
    // A part of 1e20 overflows when squared, so its length is infinite and gives the rest value
    // too. Not-a-number fails the first test.
    return length > NoLength && std::isfinite(length) ? v / length : Vector();
}

Vec3 AnyPerpendicular(const Vec3& direction) {
    // Up crossed with a nearly vertical direction would almost vanish, so from 0.9 on Forward
    // takes its place. Expects a `direction` of length 1.
    return Normalised(glm::cross(std::abs(direction.y) < 0.9f ? Axis::Up : Axis::Forward, direction));
}

}  // namespace

Vec3 Normalised(const Vec3& v) { return UnitOrRest(v); }
Vec2 Normalised(const Vec2& v) { return UnitOrRest(v); }
Quat Normalised(const Quat& q) { return UnitOrRest(q); }

float Angle(const Vec3& a, const Vec3& b) {
    const float sine = glm::length(glm::cross(a, b));
    const float cosine = glm::dot(a, b);
    // Both terms grow with the two lengths, so these need not be 1: (2,0,0) and (0,3,0) give
    // atan2(6, 0), which is 90.
    return sine == 0 && cosine == 0 ? 0 : glm::degrees(std::atan2(sine, cosine));
}

float Angle(const Quat& a, const Quat& b) {
    const Quat turn = glm::conjugate(a) * b;
    // `q` and `-q` are the same rotation. Dropping the sign of w picks the short way: w -0.5 gives
    // 120, not 240.
    return glm::degrees(2 * std::atan2(glm::length(Vec3(turn.x, turn.y, turn.z)), std::abs(turn.w)));
}

Quat FromEuler(const Vec3& degrees) {
    // The rightmost factor acts first. `ToEuler` relies on this order.
    return AroundAxis(degrees.y, Axis::Up) * AroundAxis(degrees.x, Axis::Right) * AroundAxis(degrees.z, Axis::Forward);
}

Vec3 ToEuler(const Quat& rotation) {
    const glm::mat3 axes = glm::mat3_cast(rotation);
    const Vec3 &right = axes[0], &up = axes[1], &forward = axes[2];
    // The cosine of the pitch. It is not negative, so pitch comes out within -90..90 before
    // wrapping: -30 reads as 330.
    const float level = std::hypot(forward.x, forward.z);
    // Straight up or down, yaw and roll turn about the same line: all of the turn is called yaw.
    const bool upright = level < 1e-4f;
    const Vec3 angles = glm::degrees(Vec3(std::atan2(-forward.y, level),
                                          upright ? std::atan2(-right.z, right.x) : std::atan2(forward.x, forward.z),
                                          upright ? 0 : std::atan2(right.y, up.y)));
    // Rounding noise just below 0 must not read as 359.9999.
    const auto tidy = [](float angle) { return std::abs(angle) < 1e-4f ? 0 : WrapAngle(angle); };
    return {tidy(angles.x), tidy(angles.y), tidy(angles.z)};
}

float WrapAngle(float degrees) {
    const float rest = std::fmod(degrees, 360.f);
    const float wrapped = rest < 0 ? rest + 360 : rest;
    // A tiny negative rest plus 360 rounds to 360 itself, which must read as 0. Not-a-number fails
    // the test and gives 0 as well.
    return wrapped < 360 ? wrapped : 0;
}

Quat AroundAxis(float degrees, const Vec3& axis) {
    return Normalised(glm::angleAxis(glm::radians(degrees), Normalised(axis)));
}

Quat TurnBetween(const Vec3& from, const Vec3& to) {
    const Vec3 axis = glm::cross(Normalised(from), Normalised(to));
    // Parallel directions have no cross product. For opposite ones any perpendicular axis will do:
    // forward to back becomes a half turn about Right.
    return AroundAxis(Angle(from, to), glm::length(axis) > NoLength ? axis : AnyPerpendicular(Normalised(from)));
}

Quat Facing(const Vec3& forward, const Vec3& up) {
    const Vec3 z = Normalised(forward);
    if (z == Vec3()) return {};
    const Vec3 x = Normalised(glm::cross(up, z));
    // `up` is zero or lies along `forward`, so it cannot settle the roll.
    if (x == Vec3()) return TurnBetween(Axis::Forward, z);
    return Normalised(glm::quat_cast(glm::mat3(x, glm::cross(z, x), z)));
}

Vec2 Blend(const Vec2& from, const Vec2& to, float factor) { return glm::mix(from, to, Clamp01(factor)); }
Vec3 Blend(const Vec3& from, const Vec3& to, float factor) { return glm::mix(from, to, Clamp01(factor)); }

Colour Blend(const Colour& from, const Colour& to, float factor) {
    const Vec4 mixed = glm::mix(Vec4(from.r, from.g, from.b, from.a), Vec4(to.r, to.g, to.b, to.a), Clamp01(factor));
    return {mixed.r, mixed.g, mixed.b, mixed.a};
}

Quat Blend(const Quat& from, const Quat& to, float factor) {
    const float share = Clamp01(factor);
    // Negating one side when the dot product is negative keeps to the short way. The mix is
    // shorter than 1, hence `Normalised`.
    return Normalised(from * (1 - share) + to * (glm::dot(from, to) < 0 ? -share : share));
}

Quat Slerp(const Quat& from, const Quat& to, float factor) { return Normalised(glm::slerp(from, to, Clamp01(factor))); }

float Towards(float from, float to, float step) {
    return std::abs(to - from) <= step ? to : from + (to < from ? -step : step);
}

Vec3 Towards(const Vec3& from, const Vec3& to, float step) {
    return glm::distance(from, to) <= step ? to : from + Normalised(to - from) * step;
}

Quat Towards(const Quat& from, const Quat& to, float step) {
    const float angle = Angle(from, to);
    // Past the test `angle` exceeds `step`, so a step of 0 never divides by 0. With 90 to go, a
    // step of 30 gives a share of 1/3.
    return angle <= step ? to : Slerp(from, to, step / angle);
}

}  // namespace engine
