/*
 * Gathers forces in `pushes` for the next physics step and enters a Bullet solid into the world
 * while the component is active. The solid is made once and kept, so an active body can use it
 * unchecked.
 */
#include "engine/physics/Body.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/physics/bullet/World.hpp"

namespace engine {

Body::Body() = default;
Body::~Body() = default;

void Body::Describe(ClassList<Body>& it) { FIELDS(kinematic, mass, useGravity, freezeRotation, velocity, spin); }

void Body::Push(const Vec3& force) {
    if (IsActive()) pushes.force += force;
}

void Body::PushAt(const Vec3& force, const Vec3& point) {
    if (!IsActive()) return;
    pushes.force += force;
    // The lever arm runs from the centre of mass, so a push through that centre adds no torque.
    pushes.torque += glm::cross(point - CentreOfMass(), force);
}

void Body::PushFrom(const Vec3& centre, float force, float radius) {
    const Vec3 away = CentreOfMass() - centre;
    const float distance = glm::length(away);
    // The fall is linear: force 10 with radius 4 gives 7.5 at distance 1.
    if (distance < radius) Push(Normalised(away) * (force * (1 - distance / radius)));
}

void Body::Accelerate(const Vec3& acceleration) {
    if (IsActive()) pushes.acceleration += acceleration;
}

Vec3 Body::CentreOfMass() const {
    if (!IsActive()) return Object().Position();
    bullet::World::Get().Refresh();
    return bullet::ToVec3(solid->CentreOfParts());
}

bool Body::IsAtRest() const { return solid && solid->IsAsleep(); }

void Body::OnEnable() {
    if (!solid) solid = std::make_unique<bullet::Solid>(*this);
    solid->Enter();
}

void Body::OnDisable() {
    solid->Leave();
    pushes = {};
}

}  // namespace engine
