/*
 * Carries a body between its component and the solver. Changes of settings, parts or joints only
 * take the rigid body apart; the next Build makes it again from the object's place and the parts,
 * with its origin at the centre of mass. ReadPlace and ReadMotion hand over what the game has
 * changed, told by comparing with remembered values, and after the solver StopAtWalls and
 * WriteBack bring the result to the object. A kinematic body gets a rigid body too, outside the
 * solver, for joints to hang on.
 */
#include "engine/physics/bullet/Solid.hpp"

#include <algorithm>

#include "engine/core/Log.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/physics/bullet/Cast.hpp"
#include "engine/physics/bullet/World.hpp"

namespace engine::bullet {
namespace {

constexpr float LeastMass = 1e-4f;
constexpr float MostMass = 1e9f;
constexpr float TopSpeed = 1000;
constexpr float TopSpin = 50;  ///< radians a second

// Slower than this, in units and radians a second, a body that lies on something counts as still.
constexpr float StillSpeed = 0.15f;
constexpr float StillSpin = 0.8f;
constexpr float StillWhenFloating = 1e-3f;

// The share of its spin that a body loses in a second. Limbs lose more, which stands for the friction in their joints.
constexpr float SpinLoss = 0.05f;
constexpr float LimbSpinLoss = 0.95f;
/// For each unit of mass. A thin limb that turned as easily as its shape says would shiver in its joints.
constexpr float LeastLimbInertia = 0.03f;

btVector3 HalfExtents(const btCollisionShape& shape) {
    btVector3 low, high;
    shape.getAabb(btTransform::getIdentity(), low, high);
    return (high - low) * 0.5f;
}

/// In proportion to a part's share of the mass.
float Bulk(const Volume& part) {
    const btVector3 half = HalfExtents(*part.object.getCollisionShape());
    return half.x() * half.y() * half.z();
}

btVector3 Limited(const Vec3& motion, float most) {
    // Clamped first so that the squares in the length cannot overflow. With `most` at 1000, (3000,
    // 0, 4000) has length 5000 and becomes (600, 0, 800).
    const Vec3 inRange = glm::clamp(motion, -1e9f, 1e9f);
    const float length = glm::length(inRange);
    return ToBullet(length > most ? inRange * (most / length) : inRange);
}

}  // namespace

Solid* Solid::Of(Ref<Body> body) { return body && body->solid && body->solid->isInWorld ? body->solid.get() : nullptr; }

void Solid::Enter() {
    isInWorld = true;
    World::Get().Add(*this);
    RejoinVolumes();
}

void Solid::Leave() {
    isInWorld = false;
    TakeApart();
    World& world = World::Get();
    // A trigger points at its body too but is not in `parts`, so all volumes are searched. The
    // pointer is cleared at once, or the volume's next Refresh would call RemovePart on a body
    // that has left.
    for (Volume* volume : world.volumes) {
        if (volume->solid != this) continue;
        volume->solid = nullptr;
        volume->Rejoin();
    }
    parts.clear();
    world.Remove(*this);
}

void Solid::AddPart(Volume& part) {
    TakeApart();
    parts.push_back(&part);
}

void Solid::RemovePart(Volume& part) {
    if (std::erase(parts, &part) != 0) TakeApart();
}

void Solid::NoteMoveOf(const Volume& part) {
    if (!rigid || !IsDynamic() || &part.collider.Object() == &body.Object()) return;
    const auto found = std::find(parts.begin(), parts.end(), &part);
    if (found == parts.end()) return;
    // A child moves with its body, also when WriteBack moves it, so what counts is its place
    // relative to the centre of mass. Only a real shift against the body asks for a new shape.
    const btTransform inBody = (PlaceOf(body.Object()) * centreShift).inverseTimes(part.object.getWorldTransform());
    if (!IsSamePlace(inBody, shape->getChildTransform(static_cast<int>(found - parts.begin())))) TakeApart();
}

void Solid::CountJoint(Ref<Body> body, int change) {
    if (!body) return;
    body->solid->jointCount += change;
    // Damping and least inertia depend on the count and are chosen in Build. The solid is reached
    // without Of, as a joint may let go of a body that has already left.
    body->solid->TakeApart();
}

void Solid::ReadSettings() {
    const float mass = body.mass > LeastMass ? std::min(body.mass, MostMass) : LeastMass;
    const Settings wanted{body.kinematic, mass, body.useGravity, body.freezeRotation};
    if (wanted != settings) {
        TakeApart();
        // Solid colliders are parts of a dynamic body's shape but fixtures under a kinematic one,
        // so each must join the solver anew.
        if (wanted.kinematic != settings.kinematic) RejoinVolumes();
        settings = wanted;
    }
    if (IsDynamic()) return;
    body.velocity = body.spin = Vec3();
    body.pushes = {};
}

void Solid::Build() {
    if (rigid) return;
    const btTransform place = PlaceOf(body.Object());
    // For an unrotated body at (0, 2, 0) whose parts centre on (0, 3, 0) the shift is (0, 1, 0).
    // It holds no rotation, which WriteBack relies on.
    centreShift.setOrigin(place.invXform(CentreOfParts()));
    placeVersion = body.Object().PlaceVersion();
    // The new rigid body is at rest. Remembering 0 makes ReadMotion see the component's speeds as
    // changed and hand them over, so a rebuilt body keeps its motion.
    velocity = spin = Vec3();
    if (!IsDynamic()) {
        rigid.emplace(0.f, nullptr, nullptr);
        return rigid->setCenterOfMassTransform(place * centreShift);
    }

    BuildShape(place * centreShift);
    // The library takes an inertia of 0 as one that no torque can turn.
    const btVector3 inertia = settings.freezeRotation ? btVector3(0, 0, 0) : InertiaPerMass() * settings.mass;
    rigid.emplace(settings.mass, nullptr, &*shape, inertia);
    rigid->setCenterOfMassTransform(place * centreShift);
    rigid->setUserPointer(this);
    rigid->setFriction(Friction);
    rigid->setDamping(0, jointCount > 0 ? LimbSpinLoss : SpinLoss);
    // Must come before addRigidBody, which would otherwise put the world's gravity in place of the
    // body's own.
    rigid->setFlags(BT_DISABLE_WORLD_GRAVITY);
    if (settings.useGravity) {
        rigid->setGravity(ToBullet(Physics::Gravity()));
        rigid->setSleepingThresholds(StillSpeed, StillSpin);
    } else {
        rigid->setSleepingThresholds(StillWhenFloating, StillWhenFloating);
    }
    World::Get().solver.addRigidBody(&*rigid, btBroadphaseProxy::DefaultFilter,
                                     parts.empty() ? 0 : btBroadphaseProxy::AllFilter);
}

void Solid::ReadPlace() {
    if (std::exchange(placeVersion, body.Object().PlaceVersion()) == body.Object().PlaceVersion()) return;
    const btTransform place = PlaceOf(body.Object()) * centreShift;
    if (IsSamePlace(place, rigid->getWorldTransform())) return;
    rigid->setCenterOfMassTransform(place);
    Wake();
    for (const Volume* part : parts) World::Get().WakeAround(*part, part->bounds);
    World::Get().WakeLinkedTo(*this);
}

void Solid::ReadMotion(float seconds) {
    // Taken after ReadPlace, so that a move by the game does not count as way travelled in
    // StopAtWalls.
    placeBeforeStep = rigid->getWorldTransform();
    const Body::Pushes pushes = std::exchange(body.pushes, {});
    if (pushes == Body::Pushes() && body.velocity == velocity && body.spin == spin) return;

    const Vec3 newVelocity = body.velocity + (pushes.force / settings.mass + pushes.acceleration) * seconds;
    const Vec3 spinGain = ToVec3(rigid->getInvInertiaTensorWorld() * ToBullet(pushes.torque * seconds));
    const Vec3 newSpin = settings.freezeRotation ? Vec3() : glm::radians(body.spin) + spinGain;
    Wake();
    if (!IsFinite(newVelocity) || !IsFinite(newSpin)) {
        return Log::Once("{}: a speed or force that is not a number was refused", body.LogName());
    }
    rigid->setLinearVelocity(Limited(newVelocity, TopSpeed));
    rigid->setAngularVelocity(Limited(newSpin, TopSpin));
}

// The solver sees only where a body is, so one that goes further than its own thickness in a step could skip a floor.
void Solid::StopAtWalls() {
    const btVector3& centreBeforeStep = placeBeforeStep.getOrigin();
    const btVector3 way = rigid->getCenterOfMassPosition() - centreBeforeStep;
    if (parts.empty() || way.length2() <= thickness * thickness) return;

    // It is left sunk in by half, where the solver is sure to find the contact and to push it out on the right side.
    const float margin = thickness * 0.5f;
    const Cast cast(ToVec3(centreBeforeStep), 0, ToVec3(way), way.length() + margin);
    const std::optional<Hit> wall = cast.NearestFixture(*parts.front());
    if (!wall) return;
    btTransform place = rigid->getWorldTransform();
    const btVector3 normal = ToBullet(wall->normal);
    // Negative once the centre is through. With a margin of 0.05, a centre 0.3 behind the wall is
    // put 0.05 in front of it; its velocity is left alone.
    const float height = (place.getOrigin() - ToBullet(wall->point)).dot(normal);
    if (height >= margin) return;
    place.setOrigin(ToBullet(wall->point) + normal * margin);
    rigid->setCenterOfMassTransform(place);
}

void Solid::WriteBack() {
    SceneObject& object = body.Object();
    velocity = body.velocity = ToVec3(rigid->getLinearVelocity());
    spin = body.spin = glm::degrees(ToVec3(rigid->getAngularVelocity()));
    // One that sleeps must still keep its place when a body above it has moved.
    if (IsAsleep() && placeVersion == object.PlaceVersion()) return;

    const btTransform& centre = rigid->getWorldTransform();
    const Vec3 position = ToVec3(centre * -centreShift.getOrigin());
    const Quat rotation = ToQuat(centre.getRotation());
    if (!IsFinite(position) || !IsFinite(rotation) || !IsFinite(velocity) || !IsFinite(spin)) {
        Log::Once("{}: its motion is no longer a number, and was stopped", body.LogName());
        body.velocity = body.spin = Vec3();
        // The object keeps the place it had before, from which the next Build starts at rest.
        return TakeApart();
    }
    object.SetPosition(position);
    object.SetRotation(rotation);
    // Read after both setters, or the next ReadPlace would take this write for a move by the game.
    placeVersion = object.PlaceVersion();
}

Mat4 Solid::ShiftBackInStep(float share) const {
    if (!rigid || !IsDynamic() || placeVersion != body.Object().PlaceVersion()) return {};
    const btTransform& now = rigid->getWorldTransform();
    const Vec3 centre = ToVec3(now.getOrigin());
    const Quat rotation = ToQuat(now.getRotation());
    const Quat turn = Blend(ToQuat(placeBeforeStep.getRotation()), rotation, share) * glm::conjugate(rotation);

    Mat4 shift = glm::mat4_cast(turn);
    // The rotation turns about the world's origin, so the shift is chosen to bring the present
    // centre exactly onto the blended one. At a share of 1 nothing moves.
    shift[3] = Vec4(Blend(ToVec3(placeBeforeStep.getOrigin()), centre, share) - turn * centre, 1);
    return shift;
}

void Solid::Wake() {
    if (rigid) rigid->activate();
}

btVector3 Solid::CentreOfParts() const {
    btVector3 sum(0, 0, 0);
    float bulk = 0;
    for (const Volume* part : parts) {
        sum += part->bounds.Center() * Bulk(*part);
        bulk += Bulk(*part);
    }
    return bulk > 0 ? sum / bulk : ToBullet(body.Object().Position());
}

void Solid::TakeApart() {
    if (!rigid) return;
    World& world = World::Get();
    // Links go first, since their constraints refer to the rigid body, and the rigid body goes
    // before the shape that it points to.
    world.ReleaseLinksOf(*this);
    if (rigid->isInWorld()) world.solver.removeRigidBody(&*rigid);
    rigid.reset();
    shape.reset();
}

void Solid::RejoinVolumes() {
    for (Volume* volume : World::Get().volumes) {
        if (volume->collider.Object().IsAtOrBelow(body.Object())) volume->Rejoin();
    }
}

void Solid::BuildShape(const btTransform& place) {
    shape.emplace();
    for (Volume* part : parts) {
        // Children keep the order of `parts`; NoteMoveOf, InertiaPerMass and the world's contact
        // lookup find one by the index of the other. Places are relative to the centre of mass,
        // where the library expects a shape's origin.
        shape->addChildShape(place.inverseTimes(part->object.getWorldTransform()), part->object.getCollisionShape());
    }
    const btVector3 half = HalfExtents(*shape);
    thickness = half[half.minAxis()];
}

// Taken along the body's own axes, which is exact for the usual part that lies along one of them.
btVector3 Solid::InertiaPerMass() const {
    btVector3 sum(0, 0, 0);
    float bulk = 0;
    for (int index = 0; index < shape->getNumChildShapes(); ++index) {
        const btTransform& place = shape->getChildTransform(index);
        btVector3 own;
        shape->getChildShape(index)->calculateLocalInertia(1, own);
        const btMatrix3x3 turned = place.getBasis().scaled(own).timesTranspose(place.getBasis());
        // Squares of the offset: a part at (0, 2, 0) adds 4 about x and z and nothing about y.
        const btVector3 arm = place.getOrigin() * place.getOrigin();
        const btVector3 inertia(turned[0][0] + arm.y() + arm.z(), turned[1][1] + arm.x() + arm.z(),
                                turned[2][2] + arm.x() + arm.y());
        const float share = Bulk(*parts[static_cast<std::size_t>(index)]);
        sum += inertia * share;
        bulk += share;
    }
    btVector3 inertia = bulk > 0 ? sum / bulk : btVector3(0, 0, 0);
    const float least = jointCount > 0 || parts.empty() ? LeastLimbInertia : 1e-6f;
    // An inertia of 0 would make the body unable to turn, so even the smallest part gets some.
    inertia.setMax(btVector3(least, least, least));
    return inertia;
}

}  // namespace engine::bullet
