#pragma once

#include "game/battle/zombies/fliers/RouteZombie.hpp"

namespace game {

/// The bat. It flies its route to the player and bites. From then on it keeps its distance at its own height: it backs
/// off from a player who comes too near, and follows one who leaves.
class ZombieDesmodus : public RouteZombie {
public:
    /// What it does in the state `Move` once its route is flown.
    enum class MOVE_SUBSTATE { IDLE, FOLLOW, AVOID };

    float idleDelayCounter = 0;  ///< seconds that it still hovers before it follows
    MOVE_SUBSTATE moveSubstate = MOVE_SUBSTATE::IDLE;

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Desmodus; }
    void SetRoute(int index) override;
    void CacheStateManager() override;
    void BeHitDelay(Vec3 pointHit, Vec3 dir, ShowHPType showHpType, std::vector<ZombiePart>& beHitPart) override;

    void OnPlayerReached() { StrikeIfFree(ZombieModel::Desmodus); }

private:
    void AttachStateManager() override;
    void EnterRoute() override;
    void UpdateBehaviour() override;

    void UpdateMove();
    void Avoid();
    void Follow();
    void UpdateAttack();
    void UpdateDead();

    void Arrive();
    void BreakOff(MOVE_SUBSTATE next);
    /// How far it follows or backs off in this frame.
    float HoverStep() const;
    Vec3 WayToPlayer() const;
    Vec3 LevelWayToPlayer() const { return WayToPlayer() * Vec3(1, 0, 1); }
    void ChooseDeathPush(const Vec3& pointHit, const Vec3& dir);
    void SetCollidersInAR(bool on);
};

}  // namespace game
