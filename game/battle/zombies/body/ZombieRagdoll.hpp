#pragma once

#include <array>

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/body/RagdollBoneType.hpp"

namespace game {

struct RagdollEffect;
class ZombieBase;

/// Hands a dead zombie's skeleton to physics, and takes it back. Construct it, call `CreateRagdoll` and
/// `ApplyRagdollEffect`, and `Cleanup` before the zombie's next life. The clip player must be off in between.
class ZombieRagdoll {
public:
    /// The bones that a layout may use.
    enum Anchor {
        Root,
        LeftHips,
        RightHips,
        LeftKnee,
        RightKnee,
        LeftFoot,
        RightFoot,
        MiddleSpine,
        LeftArm,
        RightArm,
        LeftElbow,
        RightElbow,
        LeftHand,
        RightHand,
        Head,
        AnchorCount,
    };

    /// Only looks the bones up. A skeleton that lacks one is logged, and its ragdoll does nothing.
    ZombieRagdoll(ZombieBase& mOwner, RagdollBoneType btype);

    /// Gives the bones colliders, bodies and joints. The limits of the joints count from the present pose.
    void CreateRagdoll();
    /// Takes those off again, and puts the bones back as they stood when the ragdoll was created.
    void Cleanup();

    /// Pushes the root. A body whose push has no force goes limp.
    void ApplyRagdollEffect(const RagdollEffect& rdEffect);
    /// Leaves the share `gr` of gravity, for the next physics step. A limp body that rises keeps all of it.
    void BalanceGraviy(float gr);

    // Switch the colliders at and below its bones.
    void EnableRagdoll() { SwitchColliders(true); }
    void DisableRagdoll() { SwitchColliders(false); }

    /// None when the layout does not use it.
    Ref<SceneObject> FindBone(Anchor anchor) const { return anchors.at(anchor); }

private:
    struct Pose {
        Vec3 position;
        Quat rotation;
    };
    struct Box;

    void RemoveParts();
    void BuildCapsules();
    void AddBreastColliders();
    void AddHeadCollider();
    void BuildBodies();
    void BuildJoints();
    Box GetBreastBounds(const SceneObject& relativeTo) const;
    Box Clip(Box box, const SceneObject& relativeTo, bool below) const;
    void LoosenLimbs();
    void SwitchColliders(bool on);

    RagdollBoneType boneType;
    float totalMass;
    std::array<Ref<SceneObject>, AnchorCount> anchors;
    std::array<Pose, AnchorCount> poses;  ///< as they were before physics took over
    bool isWhole = false;                 ///< the skeleton has every bone of the layout
    bool isCreated = false;
    bool isLimp = false;  ///< nothing has thrown it
};

}  // namespace game
