/*
 * Builds the hit shapes of a zombie from its skeleton: one for the head, five across the trunk and
 * eight along the limbs. `AddColliderFast` clears the old shapes, then adds each capsule to a bone
 * and makes that bone a hit part. Bones are looked up from the zombie's object, and the capsules
 * are stored in the space of the bone that carries them. Every capsule goes through `AddNode`,
 * which numbers it from the shared counter.
 */
#include <algorithm>

#include "engine/core/Text.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombieBone.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"

namespace game {
namespace {

// So short beside the head's radius that the capsule is practically a ball.
constexpr float HeadCapsuleLength = 0.0001f;
constexpr float TrunkCapsuleLength = 0.24f;
constexpr float TrunkMargin = 0.01f;

constexpr BonePartName SpineBones[] = {BonePartName::Pelvis, BonePartName::AbdominalLowCenter,
                                       BonePartName::AbdominalCenter, BonePartName::BackCenter};

// The shift runs along the bone's x axis, while the capsule itself lies along z.
struct TrunkCapsule {
    BonePartName bone;
    float shift;
    ZombiePart part;
};

// The last two rows name the same bone, so both capsules end up in one `FastCollider` and share
// one hit part. Rows for the same bone therefore need the same part, since the later one
// overwrites it.
constexpr TrunkCapsule TrunkCapsules[] = {
    {BonePartName::Pelvis, 0, ZombiePart::BodyBelow},
    {BonePartName::AbdominalLowCenter, 0, ZombiePart::BodyBelow},
    {BonePartName::AbdominalCenter, 0.01f, ZombiePart::BodyBelow},
    {BonePartName::BackCenter, 0.01f, ZombiePart::BodyUpper},
    {BonePartName::BackCenter, -0.1f, ZombiePart::BodyUpper},
};

// `to` has to be a direct child of `from`, because its local position serves as the far end of the
// capsule in the space of `from`.
struct LimbCapsule {
    BonePartName from, to;
    ZombiePart part;
};

constexpr LimbCapsule LimbCapsules[] = {
    {BonePartName::UpperArmLeft, BonePartName::ForeArmLeft, ZombiePart::LeftArmUpper},
    {BonePartName::ForeArmLeft, BonePartName::LeftHand, ZombiePart::LeftArmBelow},
    {BonePartName::UpperArmRight, BonePartName::ForeArmRight, ZombiePart::RightArmUpper},
    {BonePartName::ForeArmRight, BonePartName::RightHand, ZombiePart::RightArmBelow},
    {BonePartName::ThighLeft, BonePartName::KneeLeft, ZombiePart::LeftLegUpper},
    {BonePartName::KneeLeft, BonePartName::AnkleLeft, ZombiePart::LeftLegBelow},
    {BonePartName::ThighRight, BonePartName::KneeRight, ZombiePart::RightLegUpper},
    {BonePartName::KneeRight, BonePartName::AnkleRight, ZombiePart::RightLegBelow},
};

// Of the physics colliders only boxes go; other forms stay on the skeleton. Old shapes have to go
// first, as `AddNode` would otherwise append to their capsules.
void RemoveHitShapes(const SceneObject& skeleton) {
    for (const auto shape : skeleton.AllBelow<FastCollider>(Which::Any)) shape->DestroyNow();
    for (const auto part : skeleton.AllBelow<ZombiePartDetectOnHit>(Which::Any)) part->DestroyNow();
    for (const auto collider : skeleton.AllBelow<Collider>(Which::Any)) {
        if (collider->GetForm() == Collider::Form::Box) collider->DestroyNow();
    }
}

}  // namespace

void FastCollider::AddColliderFast() {
    SceneObject& zombie = Object();
    const Ref<SceneObject> skeleton = ZombieBone::Find(zombie, BonePartName::Root);
    // Checked before anything is destroyed, so an object that is no zombie or has no root bone
    // keeps its shapes.
    if (!Get<ZombieBase>() || !skeleton) return;
    RemoveHitShapes(*skeleton);
    countNode = 0;

    // Bones point along -x, hence the minus: with 0.2 between head and head top the shift is -0.1,
    // half way up the head.
    const float toHeadCentre = -GetFloatDistance(BonePartName::Head, BonePartName::HeadTop, zombie) / 2;
    SetZombieDetectScript(AddColliderNodesP2P(BonePartName::Head, zombie, radiusHead, HeadCapsuleLength, toHeadCentre),
                          ZombiePart::Head, zombie);

    // The capsules across the spine are thick enough to leave no gap between them.
    for (std::size_t index = 1; index < std::size(SpineBones); ++index)
        radiusBody = std::max(radiusBody, GetFloatDistance(SpineBones[index - 1], SpineBones[index], zombie) / 2);
    // From the default 0.08, a widest gap of 0.2 between neighbouring spine bones raises the
    // radius to 0.1, and the margin makes it 0.11. Two such capsules then overlap by 0.02.
    radiusBody += TrunkMargin;
    for (const TrunkCapsule& trunk : TrunkCapsules) {
        SetZombieDetectScript(AddColliderNodesP2P(trunk.bone, zombie, radiusBody, TrunkCapsuleLength, trunk.shift),
                              trunk.part, zombie);
    }

    for (const LimbCapsule& limb : LimbCapsules) {
        // The part decides the thickness: with the defaults an upper arm gets 0.05 and a thigh
        // 0.07.
        const float radius = HasAny(limb.part, ZombieParts::Arms) ? radiusArm : radiusLeg;
        SetZombieDetectScript(AddColliderNodesT2T(limb.from, limb.to, zombie, radius), limb.part, zombie);
    }
}

Ref<SceneObject> FastCollider::AddColliderNodesP2P(BonePartName middleTranName, const SceneObject& rootTran,
                                                   float radius, float distance, float addX) {
    const Ref<SceneObject> bone = ZombieBone::Find(rootTran, middleTranName);
    // A distance of 0.24 puts the ends at z 0.12 and -0.12. The bone is used unchecked, so it must
    // exist in the skeleton.
    AddNode(*bone, {addX, 0, distance / 2}, {addX, 0, -distance / 2}, radius);
    return bone;
}

Ref<SceneObject> FastCollider::AddColliderNodesT2T(BonePartName starBone, BonePartName endBone,
                                                   const SceneObject& rootTran, float radius) {
    const Ref<SceneObject> bone = ZombieBone::Find(rootTran, starBone);
    AddNode(*bone, {}, ZombieBone::Find(rootTran, endBone)->LocalPosition(), radius);
    return bone;
}

void FastCollider::AddNode(SceneObject& bone, const Vec3& firstPt, const Vec3& lastPt, float radius) {
    // Repeated calls for one bone collect their capsules in a single shape. The counter belongs to
    // the tool's component, not to the bone's: in a full run the head is node 0, the trunk 1 to 5
    // and the limbs 6 to 13.
    bone.GetOrAdd<FastCollider>()->colliderNodes.push_back(
        {bone, "Node " + ToText(countNode++), firstPt, lastPt, radius});
}

float FastCollider::GetFloatDistance(BonePartName starBone, BonePartName endBone, const SceneObject& rootTran) {
    return glm::distance(ZombieBone::Find(rootTran, starBone)->Position(),
                         ZombieBone::Find(rootTran, endBone)->Position());
}

void FastCollider::SetZombieDetectScript(Ref<SceneObject> middle, ZombiePart part, Ref<SceneObject> zombieRoot) const {
    if (!middle) return;
    const Ref<ZombiePartDetectOnHit> detector = middle->GetOrAdd<ZombiePartDetectOnHit>();
    // `None` leaves the part that the bone already has. With `isPart` off even the head is entered
    // as lower body.
    if (part != ZombiePart::None) detector->part = isPart ? part : ZombiePart::BodyBelow;
    if (zombieRoot) detector->zombieRoot = zombieRoot;
}

}  // namespace game
