#pragma once

#include <LinearMath/btTransform.h>

#include "engine/scene/Transform.hpp"

// The library's arithmetic knows no handedness, so numbers pass as they are.

namespace engine::bullet {

/// How readily things slide; the library multiplies the values of the two that touch.
inline constexpr float Friction = 0.8f;

inline btVector3 ToBullet(const Vec3& v) { return {v.x, v.y, v.z}; }
inline btQuaternion ToBullet(const Quat& q) { return {q.x, q.y, q.z, q.w}; }
inline Vec3 ToVec3(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
inline Quat ToQuat(const btQuaternion& q) { return {q.w(), q.x(), q.y(), q.z()}; }

/// An object's world place without its scale, moved to a point of its own space.
inline btTransform PlaceOf(const Transform& object, const Vec3& point = {}) {
    return btTransform(ToBullet(object.Rotation()), ToBullet(object.ToWorld(point)));
}

/// Whether two places differ by no more than the rounding of a trip through a skeleton's transforms.
inline bool IsSamePlace(const btTransform& one, const btTransform& other) {
    const auto isNear = [](const btVector3& a, const btVector3& b) { return a.distance2(b) < 1e-7f; };
    return isNear(one.getOrigin(), other.getOrigin()) && isNear(one.getBasis()[0], other.getBasis()[0]) &&
           isNear(one.getBasis()[1], other.getBasis()[1]);
}

}  // namespace engine::bullet
