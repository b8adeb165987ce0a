#pragma once

#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

class Collider;

/// Where a cast met a collider. In world space.
struct Hit {
    Vec3 point;
    Vec3 normal;         ///< of length 1, out of the collider
    float distance = 0;  ///< how far the ray, or the sphere's centre, had come
    Ref<Collider> collider;
};

}  // namespace engine
