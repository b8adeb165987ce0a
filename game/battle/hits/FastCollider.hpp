#pragma once

#include <vector>

#include "engine/core/Event.hpp"
#include "engine/scene/StepList.hpp"
#include "game/battle/hits/BulletHit.hpp"
#include "game/battle/hits/FastColliderNode.hpp"

namespace game {

enum class BonePartName;
enum class ZombiePart;

/// The hit shape of a bone, a shield or a wall: a few capsules that shots are tested against by plain arithmetic.
/// It takes no part in physics. In every test the first capsule that is touched decides.
class FastCollider : public Component {
public:
    std::vector<FastColliderNode> colliderNodes;
    bool isActive = true;  ///< false: nothing hits it
    bool isWall = false;   ///< a wall takes every shot for a thin one

    std::vector<BulletHit> hitObjects;  ///< holds the one hit while `OnCollide` is raised
    Event<Ref<FastCollider>> OnCollide;

    /// The thin test. The point is zero at a miss.
    bool IsLineSegmentIntersect(const Vec3& lineStart, const Vec3& lineEnd, Vec3& intersectPt) const;
    /// The thick test; its points are those of `FastColliderNode`, and zero while the shape is not active.
    bool IsCylindricalIntersect(const Vec3& lineStart, const Vec3& lineEnd, float radius, Vec3& intersectPt,
                                Vec3& ptCollider);
    /// What shots ask: the thick test for a radius above 0, else the thin one. The point means nothing at a miss.
    bool IsTouched(const Vec3& lineStart, const Vec3& lineEnd, float radius, Vec3& point);
    bool IsSphereOverlapped(const Vec3& origin, float radius) const;
    /// Tests every capsule, active or not, and answers for the last one.
    bool SimulateIsCylindricalIntersect(const Vec3& lineStart, const Vec3& lineEnd, float radius, Vec3& intersectPt,
                                        Vec3& ptCollider);

    /// Raises `OnCollide`.
    void BeHit(const BulletHit& obj);

    /// All on active objects.
    static StepList<FastCollider>& All();

    // ---- FastCollider_SetUp.cpp: a tool that fits a figure whose bones point along -x with its shapes

    bool isPart = true;  ///< false: every hit counts as one on the lower body
    float radiusLeg = 0.07f;
    float radiusArm = 0.05f;
    float radiusHead = 0.1090137f;
    float radiusBody = 0.08f;

    /// Replaces the shapes and hit parts on the bones of the zombie that this stands on.
    void AddColliderFast();
    /// Adds a capsule across a bone, `distance` long and shifted by `addX`. Answers with the bone.
    Ref<SceneObject> AddColliderNodesP2P(BonePartName middleTranName, const SceneObject& rootTran, float radius,
                                         float distance, float addX = 0);
    /// Adds a capsule from a bone to its child. Answers with the first.
    Ref<SceneObject> AddColliderNodesT2T(BonePartName starBone, BonePartName endBone, const SceneObject& rootTran,
                                         float radius);
    static float GetFloatDistance(BonePartName starBone, BonePartName endBone, const SceneObject& rootTran);
    /// Makes a bone, which may be none, a hit part of that zombie.
    void SetZombieDetectScript(Ref<SceneObject> middle, ZombiePart part, Ref<SceneObject> zombieRoot) const;

    static void Describe(ClassList<FastCollider>& it);

private:
    void OnCreate() override;
    void OnEnable() override { All().Add(*this); }
    void OnDisable() override { All().Remove(*this); }

    void AddNode(SceneObject& bone, const Vec3& firstPt, const Vec3& lastPt, float radius);

    int countNode = 0;
};

}  // namespace game
