#include "tests/engine/yard/Grenade.hpp"

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Contact.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "tests/engine/yard/Walker.hpp"

namespace yard {
namespace {

/// The push fades out farther away than the blast kills, so that those at its edge are still thrown.
constexpr float PushReach = 3;

}  // namespace

void Grenade::Describe(ClassList<Grenade>& it) { FIELDS(flightSeconds, blastRadius, blastForce); }

void Grenade::ThrowAt(const Vec3& target) {
    Get<Body>()->velocity = (target - Object().Position()) / flightSeconds - Physics::Gravity() * (flightSeconds / 2);
}

void Grenade::OnCollision(const Contact& contact) {
    Physics::CastSphereAll(caught, contact.point, blastRadius, {}, 0, Layer::Mask(Layer::Zombie));
    for (const Hit& hit : caught)
        hit.collider->Get<Walker>()->Blast(contact.point, blastForce, blastRadius * PushReach);
    // Its collider goes off with it, so a second contact of the same step is not reported: it bursts once.
    ObjectPool::Named("Debris")->Return(Object());
}

}  // namespace yard
