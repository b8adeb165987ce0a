/*
 * Gives a figure's main bones a collider, a body and a joint to the body above, all once at
 * creation, and from then on only switches them. Switching on starts the ragdoll at rest, and
 * switching off also restores the local pose that each bone had at creation. `parts` is the one
 * list that the switching, the restoring and the pushing share.
 */
#include "tests/engine/yard/Limp.hpp"

#include <algorithm>

#include "engine/animation/BoneCapsules.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Joint.hpp"

namespace yard {
namespace {

/// A bone that becomes a body, and how far it bends at the body above it: forward and back, and to the sides.
struct Hinge {
    std::string_view bone;
    float lowTwist, highTwist, swing;
};

// Parents come before their children.
constexpr Hinge Hinges[] = {
    {"Bip001", 0, 0, 0},
    {"Bip001 Spine2", -25, 25, 15},
    {"Bip001 Head", -35, 35, 25},
    {"Bip001 L UpperArm", -90, 70, 60},
    {"Bip001 R UpperArm", -90, 70, 60},
    {"Bip001 L Forearm", 0, 90, 0},
    {"Bip001 R Forearm", 0, 90, 0},
    {"Bip001 L Thigh", -25, 70, 25},
    {"Bip001 R Thigh", -25, 70, 25},
    {"Bip001 L Calf", -90, 10, 0},
    {"Bip001 R Calf", -90, 10, 0},
};

Ref<Collider> AddCollider(const BoneCapsule& capsule) {
    const Vec3 rod = capsule.to - capsule.from;
    const Ref<Collider> collider = capsule.bone->Add<Collider>();
    // The length counts the round ends: a rod of 0.3 with a radius of 0.1 makes 0.5. The axis is x
    // if the rod extends along x at all, and otherwise y, so a rod has to lie along one of these.
    collider->SetCapsule(capsule.radius, glm::length(rod) + 2 * capsule.radius, rod.x != 0 ? 0 : 1);
    collider->SetCentre(capsule.from + rod / 2.f);
    return collider;
}

Ref<Joint> AddJoint(SceneObject& bone, const Hinge& hinge) {
    // The search starts at the parent because the bone has its own body by now.
    const Ref<Body> above = bone.Parent()->InParents<Body>();
    if (!above) return nullptr;
    const Ref<Joint> joint = bone.Add<Joint>();
    joint->other = above;
    joint->lowTwist = hinge.lowTwist;
    joint->highTwist = hinge.highTwist;
    joint->swing1 = joint->swing2 = hinge.swing;
    return joint;
}

}  // namespace

void Limp::Describe(ClassList<Limp>& it) { FIELDS(partMass); }

void Limp::OnCreate() {
    const std::vector<BoneCapsule>& capsules = Get<BoneCapsules>()->capsules;
    for (const Hinge& hinge : Hinges) {
        const Ref<SceneObject> bone = Object().Descendant(hinge.bone);
        const auto capsule = std::ranges::find(capsules, bone, &BoneCapsule::bone);
        // A bone without a capsule gets no part, and those below it are joined to the next body
        // further up.
        if (capsule == capsules.end()) continue;
        bone->SetLayer(Layer::Bip);
        parts.push_back({AddCollider(*capsule), bone->Add<Body>(), AddJoint(*bone, hinge), bone->LocalPosition(),
                         bone->LocalRotation()});
        parts.back().body->mass = partMass;
    }
    SwitchParts(false);
}

void Limp::OnDisable() {
    SwitchParts(false);
    for (const Part& part : parts) part.body->Object().SetLocalPose(part.restPosition, part.restRotation);
}

void Limp::SwitchParts(bool on) {
    for (const Part& part : parts) {
        part.collider->SetOn(on);
        part.body->SetOn(on);
        // Cleared both ways, so no motion passes from one life to the next. A push has to come
        // after the switch, or it is lost here.
        part.body->velocity = part.body->spin = {};
        if (part.joint) part.joint->SetOn(on);
    }
}

void Limp::PushFrom(const Vec3& centre, float force, float radius) {
    for (const Part& part : parts) part.body->PushFrom(centre, force, radius);
}

}  // namespace yard
