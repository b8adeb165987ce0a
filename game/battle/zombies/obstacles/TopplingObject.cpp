#include "game/battle/zombies/obstacles/TopplingObject.hpp"

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Contact.hpp"
#include "engine/physics/Physics.hpp"

namespace game {
namespace {

constexpr float KnockForce = 150;

}  // namespace

void TopplingObject::Describe(ClassList<TopplingObject>& it) { FIELDS(top); }

void TopplingObject::OnCollision(const Contact& contact) {
    const Ref<Body> other = contact.other->GetBody();
    if (!other || !other->kinematic) return;
    Physics::IgnorePair(contact.own, contact.other);
    Get<Body>()->PushAt(contact.normal * KnockForce, Object().ToWorld(top));
}

}  // namespace game
