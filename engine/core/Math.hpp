#pragma once

#include <cmath>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

// Space is left-handed: x right, y up, z forward. Angles are degrees.

namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;  ///< at rest: no rotation
using Mat4 = glm::mat4;  ///< at rest: no change

inline constexpr float Pi = 3.14159265f;

namespace Axis {
inline constexpr Vec3 Right{1, 0, 0};
inline constexpr Vec3 Up{0, 1, 0};
inline constexpr Vec3 Forward{0, 0, 1};
}  // namespace Axis

/// Each part from 0 to 1; white at rest.
struct Colour {
    float r = 1, g = 1, b = 1, a = 1;

    static constexpr Colour FromBytes(int red, int green, int blue, int alpha = 255) {
        const auto part = [](int byte) { return static_cast<float>(byte) / 255.f; };
        return {part(red), part(green), part(blue), part(alpha)};
    }
    constexpr Colour WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    bool operator==(const Colour&) const = default;
};

inline bool IsFinite(const Vec3& v) { return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z); }
inline bool IsFinite(const Quat& q) { return std::isfinite(q.x + q.y + q.z + q.w); }

/// The same direction with length 1; zero for a vector that has no direction.
Vec3 Normalised(const Vec3& v);
Vec2 Normalised(const Vec2& v);
/// Four zeros mean no rotation.
Quat Normalised(const Quat& q);

/// The angle between two directions, 0 to 180; 0 when one of them is zero.
float Angle(const Vec3& a, const Vec3& b);
/// The smallest turn from one rotation to the other, 0 to 180.
float Angle(const Quat& a, const Quat& b);

/// Turns about z (roll), then x (pitch), then y (yaw). Yaw 90 turns forward to the right, pitch 90 turns it down,
/// roll 90 turns right up.
Quat FromEuler(const Vec3& degrees);
/// The angles of `FromEuler`, each from 0 to below 360.
Vec3 ToEuler(const Quat& rotation);
/// The same angle from 0 to below 360.
float WrapAngle(float degrees);

Quat AroundAxis(float degrees, const Vec3& axis);
/// The shortest turn that takes one direction to the other.
Quat TurnBetween(const Vec3& from, const Vec3& to);
/// The rotation whose forward is `forward` and whose up is as near `up` as can be; none for a zero direction.
Quat Facing(const Vec3& forward, const Vec3& up = Axis::Up);

// Blends hold their factor to 0..1; those of rotations take the short way.
Vec2 Blend(const Vec2& from, const Vec2& to, float factor);
Vec3 Blend(const Vec3& from, const Vec3& to, float factor);
Colour Blend(const Colour& from, const Colour& to, float factor);
Quat Blend(const Quat& from, const Quat& to, float factor);
Quat Slerp(const Quat& from, const Quat& to, float factor);

// Each goes toward `to` by at most `step` (degrees for a rotation) and never past it.
float Towards(float from, float to, float step);
Vec3 Towards(const Vec3& from, const Vec3& to, float step);
Quat Towards(const Quat& from, const Quat& to, float step);

}  // namespace engine
