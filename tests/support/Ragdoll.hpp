/*
 * Builds a test skeleton from one table, in which each row gives a bone's parent, place, capsule
 * and joint limits. The constructor makes only the scene objects; `Build` then adds colliders,
 * bodies and joints to them, and `TakeDown` removes these again while the bones stay. Both the
 * constructor and `Build` walk the table in order and rely on parents standing before their
 * children.
 */
#pragma once

#include <vector>

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Joint.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {

/// A bare skeleton that stands with its arms out, and can be given 15 bodies, 14 joints and 11 colliders.
/// All inline, since the benchmark uses it too.
class Ragdoll {
public:
    std::vector<Ref<SceneObject>> bones;  ///< the pelvis first, parents before children

    /// Stands on `feet`, under an object of this scale.
    explicit Ragdoll(const Vec3& feet, float scale = 1) {
        const Ref<SceneObject> figure = Scenes::Make("Figure");
        figure->SetLocalScale(scale);
        for (const Limb& limb : Limbs) {
            // The pelvis hangs under the figure and ignores its own parent entry. Any other row
            // names an earlier one, such as LeftCalf in row 4 with parent 3, so that bone is
            // already in the list.
            bones.push_back(Scenes::Make(limb.name, bones.empty() ? figure : bones[limb.parent]));
            // Places are measured from the feet, not from the parent: with the feet at height 2,
            // the chest stands at 3.2.
            bones.back()->SetPosition(feet + limb.place);
        }
        figure->SetTreeLayer(Layer::Bip);
    }

    void Build() {
        for (std::size_t index = 0; index < bones.size(); ++index) {
            const Limb& limb = Limbs[index];
            SceneObject& bone = *bones[index];
            if (limb.radius > 0) AddCapsule(bone, limb);
            bone.Add<Body>()->mass = 20.f / 15;
            // The pelvis has no parent to be joined to. For the others, the parent's body was
            // added in an earlier round, and `AddJoint` needs it.
            if (index > 0) AddJoint(bone, limb);
        }
    }

    void TakeDown() {
        for (const Ref<SceneObject> bone : bones) {
            // Each part is looked up first, since the pelvis has no joint, and hands and feet have
            // no collider. The joint goes before the body that it sits on.
            if (const auto joint = bone->Get<Joint>()) joint->DestroyNow();
            if (const auto body = bone->Get<Body>()) body->DestroyNow();
            if (const auto collider = bone->Get<Collider>()) collider->DestroyNow();
        }
    }

private:
    struct Limb {
        const char* name;
        std::size_t parent;
        Vec3 place;
        Vec3 reach;  ///< of its capsule, along one axis
        float radius;
        Vec3 twistAxis;
        float lowTwist, highTwist, swing;
    };

    // clang-format off
    static constexpr Limb Limbs[] = {
        {"Pelvis",     0,  {0, 0.95f, 0},       {0, 0.3f, 0},   0.14f, Axis::Right, 0,   0,  0},
        {"Chest",      0,  {0, 1.2f, 0},        {0, 0.35f, 0},  0.16f, Axis::Right, -20, 20, 10},
        {"Head",       1,  {0, 1.55f, 0},       {0, 0.24f, 0},  0.11f, Axis::Right, -40, 25, 25},
        {"LeftThigh",  0,  {-0.1f, 0.95f, 0},   {0, -0.45f, 0}, 0.1f,  Axis::Right, -20, 70, 30},
        {"LeftCalf",   3,  {-0.1f, 0.5f, 0},    {0, -0.45f, 0}, 0.08f, Axis::Right, -80, 0,  0},
        {"LeftFoot",   4,  {-0.1f, 0.05f, 0},   {},             0,     Axis::Right, -90, 0,  0},
        {"RightThigh", 0,  {0.1f, 0.95f, 0},    {0, -0.45f, 0}, 0.1f,  Axis::Right, -20, 70, 30},
        {"RightCalf",  6,  {0.1f, 0.5f, 0},     {0, -0.45f, 0}, 0.08f, Axis::Right, -80, 0,  0},
        {"RightFoot",  7,  {0.1f, 0.05f, 0},    {},             0,     Axis::Right, -90, 0,  0},
        {"LeftArm",    1,  {-0.2f, 1.45f, 0},   {-0.3f, 0, 0},  0.07f, Axis::Up,    -70, 10, 50},
        {"LeftElbow",  9,  {-0.5f, 1.45f, 0},   {-0.35f, 0, 0}, 0.06f, Axis::Up,    -90, 0,  0},
        {"LeftHand",   10, {-0.85f, 1.45f, 0},  {},             0,     Axis::Right, -90, 0,  0},
        {"RightArm",   1,  {0.2f, 1.45f, 0},    {0.3f, 0, 0},   0.07f, Axis::Up,    -10, 70, 50},
        {"RightElbow", 12, {0.5f, 1.45f, 0},    {0.35f, 0, 0},  0.06f, Axis::Up,    0,   90, 0},
        {"RightHand",  13, {0.85f, 1.45f, 0},   {},             0,     Axis::Right, -90, 0,  0},
    };
    // clang-format on

    static void AddCapsule(SceneObject& bone, const Limb& limb) {
        // Dividing by the scale keeps the capsule's size in the world: under a scale of 2, the
        // pelvis gets a radius of 0.07 instead of 0.14. Only x is read, so the scale must be the
        // same along all axes.
        const float scale = bone.Scale().x;
        const Ref<Collider> capsule = bone.Add<Collider>();
        capsule->SetCapsule(limb.radius / scale, glm::length(limb.reach) / scale, limb.reach.x != 0 ? 0 : 1);
        // The length above has lost the direction of the reach, and the centre restores it: a
        // thigh reaching -0.45 is centred at -0.225, below its bone.
        capsule->SetCentre(limb.reach * 0.5f / scale);
    }

    void AddJoint(SceneObject& bone, const Limb& limb) const {
        Joint& joint = *bone.Add<Joint>();
        joint.other = bones[limb.parent]->Get<Body>();
        joint.twistAxis = limb.twistAxis;
        joint.swingAxis = Axis::Forward;
        joint.lowTwist = limb.lowTwist;
        joint.highTwist = limb.highTwist;
        joint.swing1 = limb.swing;
        joint.swing2 = 0;
    }
};

}  // namespace engine
