#pragma once

#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

namespace game {

/// The common zombie. It appears, jumps down from its way point if it has one, walks to the player, beats down what is
/// in its way, and attacks. It may carry a shield, and crawls once it has lost a leg.
class ZombieWalk : public ZombieWalkingBase {
public:
    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Homeless; }
    float AGENT_HEIGHT() const override { return 2; }
    /// Wider with a shield and at a run.
    float AGENT_RADIUS() const override;
    int AGENT_PRIORITY() const override { return 50; }

    void CacheStateManager() override;
    void ChangeDestination() override { ChooseDestination(); }
    void Teleport(Vec3 pos) override { Warp(pos); }
    Vec3 FootPoint() const override;
    /// Its way point, else its behaviour's target, else a spot before the player.
    void ChooseDestination() override;

    /// Takes the body to where the jump's clip has put the feet; the walk manager calls it on landing.
    void JumpEndTransform();

protected:
    /// A kind that does more than the common walker does it before or after this.
    void ZombieUpdate(float deltaTime) override;

private:
    void OnCreate() override;
    bool CarriesShield() const;
    void AttachStateManager() override;
    void PrepareEntrance(AppearanceType& appType) override;
    void BeginAction(AppearanceType appType) override;
    void UpdateIdle(float deltaTime);
    void UpdateMove(float deltaTime);
    void UpdateAttack(float deltaTime);
    void UpdateChangeState();
    void UpdateAppear();
    void UpdateJumpEnd();

    bool IsAtWayPoint() const;
    void JumpDown(const SceneObject& wp);
    void DropFrom(const SceneObject& wp);

    void ShapeBox(const Vec3& size);
    void MoveBoxToFeet();
    void CheckHideShadow(AppearanceType apptype);
    Routine ShowShadowNextFrame();

    bool isUpdateColliderWhenAppear = false;  ///< its appearance carries the feet away from the body's own place
    bool justjumped = false;                  ///< it has come down from a way point, and no longer stops on the way

    // Found when the action starts.
    Ref<Collider> box;
    Ref<SceneObject> feet;
};

class ZombieMachinist : public ZombieWalk {
public:
    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Machinist; }
};

/// Broader than the others, who make way for him.
class ZombiePoliceman : public ZombieWalk {
public:
    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Policeman; }
    float AGENT_RADIUS() const override { return 0.5f; }
    int AGENT_PRIORITY() const override { return 30; }
};

}  // namespace game
