#include "engine/physics/bullet/Link.hpp"

#include <algorithm>

#include "engine/core/Log.hpp"
#include "engine/physics/bullet/World.hpp"

namespace engine::bullet {
namespace {

/// At a right angle about the middle axis the other two fall together.
constexpr float WidestFirstSwing = 85;
/// The share of an overstepped limit that is made good in a step. At the library's 0.2 a limb gives way under the
/// trunk.
constexpr float LimitStiffness = 0.6f;

float Radians(float degrees, float least, float most) {
    return glm::radians(degrees > least ? std::min(degrees, most) : least);
}

/// The rotation whose x is `twist` and whose y is as near `swing` as can be.
Quat AxesOf(const Vec3& twist, const Vec3& swing) {
    if (!IsFinite(twist) || !IsFinite(swing)) return {};
    return Facing(twist, swing) * AroundAxis(-90, Axis::Up);
}

}  // namespace

void Link::Enter() { World::Get().links.push_back(this); }

void Link::Leave() {
    Release();
    if (pin) CountAtBodies(-1);
    pin.reset();
    std::erase(World::Get().links, this);
}

void Link::ReadOnce() {
    if (pin) return;
    const Ref<Body> own = joint.Get<Body>();
    if (!own) return Log::Once("{}: a joint needs a Body on its object", joint.LogName());
    // A body that is gone is not the world.
    const bool isToWorld = joint.other == Ref<Body>();
    if (!Solid::Of(own) || own == joint.other || !(isToWorld || Solid::Of(joint.other))) return;

    const SceneObject& object = joint.Object();
    btTransform place = PlaceOf(object, IsFinite(joint.anchor) ? joint.anchor : Vec3());
    place.setRotation(ToBullet(object.Rotation() * AxesOf(joint.twistAxis, joint.swingAxis)));
    const float twist1 = Radians(joint.lowTwist, -180, 180);
    const float twist2 = Radians(joint.highTwist, -180, 180);
    const float swing1 = Radians(joint.swing1, 0, WidestFirstSwing);
    const float swing2 = Radians(joint.swing2, 0, 180);
    pin = Pin{.own = own,
              .other = joint.other,
              .isToWorld = isToWorld,
              .inOwn = PlaceOf(object).inverseTimes(place),
              .inOther = isToWorld ? place : PlaceOf(joint.other->Object()).inverseTimes(place),
              .low = {std::min(twist1, twist2), -swing1, -swing2},
              .high = {std::max(twist1, twist2), swing1, swing2}};
    CountAtBodies(1);
}

void Link::Hold() {
    if (constraint || !pin) return;
    ownSolid = Solid::Of(pin->own);
    otherSolid = Solid::Of(pin->other);
    if (!ownSolid || !(otherSolid || pin->isToWorld)) return;
    if (!ownSolid->IsDynamic() && !(otherSolid && otherSolid->IsDynamic())) return;

    World& world = World::Get();
    constraint = std::make_unique<btGeneric6DofSpring2Constraint>(
        otherSolid ? *otherSolid->rigid : world.ground, *ownSolid->rigid,
        otherSolid ? otherSolid->CentreShift().inverseTimes(pin->inOther) : pin->inOther,
        ownSolid->CentreShift().inverseTimes(pin->inOwn));
    constraint->setAngularLowerLimit(pin->low);
    constraint->setAngularUpperLimit(pin->high);
    for (const int turningAxis : {3, 4, 5}) constraint->setParam(BT_CONSTRAINT_STOP_ERP, LimitStiffness, turningAxis);
    world.solver.addConstraint(constraint.get(), true);
    Wake();
}

void Link::Wake() {
    ownSolid->Wake();
    if (otherSolid) otherSolid->Wake();
}

void Link::Release() {
    if (!constraint) return;
    Wake();
    World::Get().solver.removeConstraint(constraint.get());
    constraint.reset();
}

void Link::CountAtBodies(int change) {
    Solid::CountJoint(pin->own, change);
    Solid::CountJoint(pin->other, change);
}

}  // namespace engine::bullet
