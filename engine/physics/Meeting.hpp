#pragma once

#include <cstdint>
#include <utility>

#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

class Body;
class Collider;

/// For the engine: two colliders that touch in a step, and the call that they are owed for it.
struct Meeting {
    enum class Call { OnTriggerEnter, OnTriggerStay, OnTriggerExit, OnCollision };

    struct Side {
        Ref<Collider> collider;
        Ref<Body> body;          ///< may be none
        std::uint64_t life = 0;  ///< a collider that is switched off and on again meets everything anew
    };

    Side own;
    Side other;
    Vec3 point;
    Vec3 normal;  ///< out of the other
    Call call = Call::OnCollision;

    Meeting Reversed() const { return {other, own, point, -normal, call}; }

    /// Orders by the pair alone.
    bool operator<(const Meeting& next) const {
        return std::pair(own.life, other.life) < std::pair(next.own.life, next.other.life);
    }
};

}  // namespace engine
