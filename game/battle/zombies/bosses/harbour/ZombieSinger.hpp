#pragma once

#include "game/battle/zombies/bosses/harbour/HarbourBoss.hpp"

namespace game {

/// The harbour's singer. She follows her course like any walker until she is hit; then she howls, which speeds up every
/// zombie on the field for the rest of its life, and runs. She has no armour and no bar, and is not the hub's `boss`.
class ZombieSinger : public HarbourBoss {
public:
    bool isAngry = false;  ///< she has howled, and runs

    /// Makes her howl, once a life.
    void Angry();

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Singer; }
    float AGENT_HEIGHT() const override { return 2; }
    float AGENT_RADIUS() const override { return 0.4f; }

    void Idle() override { Trigger(ZombieState::Idle); }
    void Attack(Ref<SceneObject> obstacleObject, ZombieModel model) override;
    void ObstacleDown() override;

    void ChooseDestination() override;
    void ChangeDestination() override { ChooseDestination(); }
    void Teleport(Vec3 pos) override { Warp(pos); }
    bool SetNavigationMaxSpeed(float maxSpeed) override;

private:
    void AttachStateManager() override;
    void BeginAction(AppearanceType appType) override;
    void OnBeHit() override;

    void StateAppear(Phase phase);
    void StateIdle(Phase phase);
    void StateStand(Phase phase);
    void StateMove(Phase phase);
    void StateAttack(Phase phase);
    void StateHowl(Phase phase);
    void StateDead(Phase phase);

    void Go();
    /// Enters a state in which she stays where she is.
    void Halt(ZombieState state);
    void PassWayPoint();
    void ReachTarget();
};

}  // namespace game
