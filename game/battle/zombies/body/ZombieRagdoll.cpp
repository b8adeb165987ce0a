#include "game/battle/zombies/body/ZombieRagdoll.hpp"

#include <algorithm>
#include <span>
#include <string_view>

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Joint.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/ListBelow.hpp"
#include "game/battle/hits/RagdollEffect.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/RagdollLayout.hpp"

namespace game {
namespace {

using BoneInfo = RagdollLayout::BoneInfo;

constexpr float MassOfRagdolls = 20;
constexpr float MassOfVenomThrower = 30;
/// A shin's capsule covers the foot too.
constexpr float ShinWithFoot = 1.3f;
// The radius of the head, as a share of the distance between the arms.
constexpr float HeadOfShoulders = 0.25f;
constexpr float FlyingHeadOfShoulders = 1.2f;
/// How far the limbs of a limp body turn to either side, in degrees.
constexpr float LimpLimit = 75;

// Of equal components these take the first.
int LargestComponent(const Vec3& point) {
    const Vec3 size = glm::abs(point);
    const int larger = size.y > size.x ? 1 : 0;
    return size.z > size[larger] ? 2 : larger;
}

int SmallestComponent(const Vec3& point) {
    const Vec3 size = glm::abs(point);
    const int smaller = size.y < size.x ? 1 : 0;
    return size.z < size[smaller] ? 2 : smaller;
}

/// The one of the six unit axes that is nearest to a direction.
Vec3 CalculateDirectionAxis(const Vec3& direction) {
    const int axis = LargestComponent(direction);
    Vec3 nearest;
    nearest[axis] = direction[axis] > 0 ? 1 : -1;
    return nearest;
}

/// Null unless the bone has exactly one.
const BoneInfo* OnlyChildOf(const BoneInfo& bone, std::span<const BoneInfo> bones) {
    const bool hasOne = std::ranges::count(bones, std::optional(bone.anchor), &BoneInfo::parent) == 1;
    return hasOne ? &*std::ranges::find(bones, std::optional(bone.anchor), &BoneInfo::parent) : nullptr;
}

template <class T>
bool TakeOff(const SceneObject& bone) {
    const Ref<T> component = bone.Get<T>();
    if (!component) return false;
    component->DestroyNow();
    return true;
}

}  // namespace

/// Along the axes of a bone.
struct ZombieRagdoll::Box {
    Vec3 low, high;

    void AddTo(SceneObject& bone, bool isRounded) const {
        Collider& collider = *bone.Add<Collider>();
        const Vec3 size = glm::abs(high - low);
        if (isRounded) {
            const int axis = LargestComponent(size);
            collider.SetCapsule((size.x + size.y + size.z - size[axis]) / 4, size[axis], axis);
        } else {
            collider.SetBox(size);
        }
        collider.SetCentre((low + high) / 2.f);
    }
};

ZombieRagdoll::ZombieRagdoll(ZombieBase& mOwner, RagdollBoneType btype)
    : boneType(btype), totalMass(mOwner.GetZombieType() == ZombieModel::Venom ? MassOfVenomThrower : MassOfRagdolls) {
    for (const RagdollLayout::BonePath& bone : RagdollLayout::PathsOf(boneType)) {
        const SceneObject& from = bone.from ? *anchors[*bone.from] : mOwner.Object();
        Ref<SceneObject> found = from.Child(bone.path);
        if (!found && bone.mayEndEarly) found = from.Child(bone.path.substr(0, bone.path.rfind('/')));
        if (!found) {
            Log::Once("{} has no bone {}, and so no ragdoll", mOwner.Object().name, bone.path);
            return;
        }
        anchors[bone.anchor] = found;
    }
    isWhole = true;
}

// ---- Building it

void ZombieRagdoll::CreateRagdoll() {
    if (!isWhole) return;
    Cleanup();
    for (std::size_t index = 0; index < anchors.size(); ++index) {
        if (anchors[index]) poses[index] = {anchors[index]->LocalPosition(), anchors[index]->LocalRotation()};
    }
    isCreated = true;

    BuildCapsules();
    AddBreastColliders();
    AddHeadCollider();
    BuildBodies();
    BuildJoints();
}

void ZombieRagdoll::BuildCapsules() {
    const std::span<const BoneInfo> bones = RagdollLayout::BonesOf(boneType);
    for (const BoneInfo& bone : bones) {
        const BoneInfo* child = OnlyChildOf(bone, bones);
        if (bone.radiusScale == 0 || !child) continue;

        SceneObject& anchor = *anchors[bone.anchor];
        const Vec3 toChild = anchor.ToLocal(anchors[child->anchor]->Position());
        const int axis = LargestComponent(toChild);
        const float distance = toChild[axis] * (bone.anchor == LeftKnee || bone.anchor == RightKnee ? ShinWithFoot : 1);
        if (distance == 0) continue;

        Vec3 centre;
        centre[axis] = distance / 2;
        anchor.SetLayer(Layer::Bip);
        Collider& capsule = *anchor.Add<Collider>();
        capsule.SetCapsule(std::abs(distance * bone.radiusScale), std::abs(distance), axis);
        capsule.SetCentre(centre);
    }
}

void ZombieRagdoll::AddBreastColliders() {
    // On a flat end a hound's trunk comes to rest upright: it sits there as if it lived.
    const bool isRounded = boneType == RagdollBoneType::Dog;
    SceneObject& root = *anchors[Root];
    Clip(GetBreastBounds(root), root, false).AddTo(root, isRounded);
    if (boneType == RagdollBoneType::FlyHead) return;

    SceneObject& chest = *anchors[MiddleSpine];
    chest.SetLayer(Layer::Bip);
    Clip(GetBreastBounds(chest), chest, true).AddTo(chest, isRounded);
}

// The box round hips and shoulders is flat, so it is given a thickness of half its length.
ZombieRagdoll::Box ZombieRagdoll::GetBreastBounds(const SceneObject& relativeTo) const {
    Box box;
    for (const Anchor corner : {LeftHips, RightHips, LeftArm, RightArm}) {
        const Vec3 point = relativeTo.ToLocal(anchors[corner]->Position());
        box = {glm::min(box.low, point), glm::max(box.high, point)};
    }
    const Vec3 size = box.high - box.low;
    const int flat = SmallestComponent(size);
    const float growth = (size[LargestComponent(size)] / 2 - size[flat]) / 2;
    box.low[flat] -= growth;
    box.high[flat] += growth;
    return box;
}

// Cuts the box across the trunk at the middle spine, and takes away what is below or above that.
ZombieRagdoll::Box ZombieRagdoll::Clip(Box box, const SceneObject& relativeTo, bool below) const {
    const Vec3 worldUp = anchors[Root]->Up();
    const int axis = LargestComponent(box.high - box.low);
    const bool rises = glm::dot(worldUp, relativeTo.ToWorld(box.high) - relativeTo.ToWorld(box.low)) > 0;
    (rises == below ? box.low : box.high)[axis] = relativeTo.ToLocal(anchors[MiddleSpine]->Position())[axis];
    return box;
}

void ZombieRagdoll::AddHeadCollider() {
    SceneObject& head = *anchors[Head];
    // In the head's own space, where a collider is measured.
    const float shoulders =
        glm::distance(head.ToLocal(anchors[LeftArm]->Position()), head.ToLocal(anchors[RightArm]->Position()));
    const float radius = shoulders * (boneType == RagdollBoneType::FlyHead ? FlyingHeadOfShoulders : HeadOfShoulders);

    head.SetLayer(Layer::Bip);
    Collider& sphere = *head.Add<Collider>();
    sphere.SetSphere(radius);
    sphere.SetCentre(CalculateDirectionAxis(head.ToLocal(anchors[Root]->Position())) * -radius);
}

void ZombieRagdoll::BuildBodies() {
    const std::span<const BoneInfo> bones = RagdollLayout::BonesOf(boneType);
    float summedDensity = 0;
    for (const BoneInfo& bone : bones) summedDensity += bone.density;
    for (const BoneInfo& bone : bones)
        anchors[bone.anchor]->Add<Body>()->mass = bone.density * totalMass / summedDensity;
}

void ZombieRagdoll::BuildJoints() {
    for (const BoneInfo& bone : RagdollLayout::BonesOf(boneType)) {
        if (!bone.parent) continue;
        SceneObject& anchor = *anchors[bone.anchor];
        const auto inOwnSpace = [&](const Vec3& axisOfRoot) {
            return CalculateDirectionAxis(anchor.DirectionToLocal(anchors[Root]->DirectionToWorld(axisOfRoot)));
        };
        Joint& joint = *anchor.Add<Joint>();
        joint.other = anchors[*bone.parent]->Get<Body>();
        joint.twistAxis = inOwnSpace(bone.axis);
        joint.swingAxis = inOwnSpace(bone.normalAxis);
        joint.lowTwist = bone.minLimit;
        joint.highTwist = bone.maxLimit;
        joint.swing1 = bone.swingLimit;
        joint.swing2 = 0;
    }
}

// ---- While it falls

void ZombieRagdoll::ApplyRagdollEffect(const RagdollEffect& rdEffect) {
    const Ref<Body> root = anchors[Root] ? anchors[Root]->Get<Body>() : nullptr;
    if (!root) return;
    using enum RagdollEffectType;
    isLimp = rdEffect.type == Force && rdEffect.force == Vec3(0);
    if (isLimp) LoosenLimbs();
    if (rdEffect.type == Force || rdEffect.type == Mix) root->PushAt(rdEffect.force, rdEffect.forcePoint);
    if (rdEffect.type == Explosion || rdEffect.type == Mix)
        root->PushFrom(rdEffect.explosionPoint, rdEffect.explosionForce, rdEffect.explosionRadius);
}

/// Nothing throws a limp body over. With their usual limits its limbs would hold it up as it was climbing or landing,
/// and it would look alive.
void ZombieRagdoll::LoosenLimbs() {
    if (boneType != RagdollBoneType::HumanBone) return;
    for (const BoneInfo& bone : RagdollLayout::BonesOf(boneType)) {
        if (!bone.parent || bone.anchor == MiddleSpine) continue;
        Joint& joint = *anchors[bone.anchor]->Get<Joint>();
        joint.lowTwist = -LimpLimit;
        joint.highTwist = joint.swing1 = joint.swing2 = LimpLimit;
    }
}

void ZombieRagdoll::BalanceGraviy(float gr) {
    // Only the ground moves a limp body up, out of a hole. Without its weight it would go on into the sky.
    if (isLimp && anchors[Root]->Get<Body>()->velocity.y > 0) return;
    for (const Ref<SceneObject> bone : anchors) {
        if (const Ref<Body> body = bone ? bone->Get<Body>() : nullptr) body->Accelerate(Physics::Gravity() * (gr - 1));
    }
}

void ZombieRagdoll::SwitchColliders(bool on) {
    if (!anchors[Root]) return;
    for (const Ref<Collider> collider : ListBelow<Collider>(*anchors[Root], Which::Active)) collider->SetOn(on);
}

// ---- Taking it down

void ZombieRagdoll::Cleanup() {
    RemoveParts();
    if (!std::exchange(isCreated, false)) return;
    // No clip moves a joint back that physics has stretched: the bones would drift from life to life.
    for (std::size_t index = 0; index < anchors.size(); ++index) {
        if (anchors[index]) anchors[index]->SetLocalPose(poses[index].position, poses[index].rotation);
    }
}

void ZombieRagdoll::RemoveParts() {
    for (const BoneInfo& bone : RagdollLayout::BonesOf(boneType)) {
        const Ref<SceneObject> anchor = anchors[bone.anchor];
        if (!anchor) continue;
        TakeOff<Joint>(*anchor);
        if (TakeOff<Collider>(*anchor) && bone.anchor != Root) anchor->SetLayer(Layer::Zombie);
        TakeOff<Body>(*anchor);
    }
}

}  // namespace game
