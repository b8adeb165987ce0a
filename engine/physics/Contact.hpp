#pragma once

#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

class Collider;

/// Where two solid colliders began to touch, as one of them sees it. In world space.
struct Contact {
    Ref<Collider> own;
    Ref<Collider> other;
    Vec3 point;
    Vec3 normal;  ///< of length 1, out of the other
};

}  // namespace engine
