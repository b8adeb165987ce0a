/*
 * Ties a joint to a Bullet link that is made on the first `OnEnable`, kept from then on, and
 * entered and left with each switch.
 */
#include "engine/physics/Joint.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/bullet/Link.hpp"

namespace engine {

Joint::Joint() = default;
Joint::~Joint() = default;

void Joint::Describe(ClassList<Joint>& it) {
    FIELDS(other, anchor, twistAxis, swingAxis, lowTwist, highTwist, swing1, swing2);
}

void Joint::OnEnable() {
    if (!link) link = std::make_unique<bullet::Link>(*this);
    link->Enter();
}

void Joint::OnDisable() { link->Leave(); }

}  // namespace engine
