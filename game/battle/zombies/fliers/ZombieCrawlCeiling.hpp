#pragma once

#include "game/battle/zombies/StateMachine.hpp"
#include "game/battle/zombies/fliers/RouteZombie.hpp"

namespace engine {
class NavAgent;
}  // namespace engine

namespace game {

/// The ceiling crawler. It crawls its route, then trails an explorer over the crawlers' navigation mesh until it hangs
/// above the player, and attacks from there for good. It breaks the fences, windows and tubes that it touches.
class ZombieCrawlCeiling : public RouteZombie {
public:
    Ref<NavAgent> navAgent;  ///< its explorer's; none before it starts, and once it is dead or gone
    StateMachine sm{this};   ///< its keys are `ZombieState`s, and it follows the state manager

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::CrawlCeiling; }
    void SetRoute(int index) override;
    void CacheStateManager() override;
    void ChangeDestination() override { ChooseDestination(); }
    void Teleport(Vec3 pos) override;
    void Despawn(bool force) override;

    void OnPlayerReached() { StrikeIfFree(ZombieModel::None); }
    /// Sends the explorer to the ceiling above its behaviour's target, else above the player.
    void ChooseDestination();
    /// The gathering point at the player's feet.
    static Vec3 OriginalDestination();

private:
    void AttachStateManager() override;
    void EnterRoute() override;
    void UpdateBehaviour() override;
    void OnTriggerEnter(Ref<Collider> other) override;

    void InitStateMachine();
    void StateIdle(StateMachine::Phase phase);
    void StateMove(StateMachine::Phase phase);
    void StateAttack(StateMachine::Phase phase);
    void StateDead(StateMachine::Phase phase);

    void CrawlRoute();
    void CrawlFreely();
    void RotateTowardsPlayer(float deltaTime);
    /// The way to a point, at the crawler's own height.
    Vec3 LevelWayTo(const Vec3& point) const;
    bool IsPlayerInReach() const;

    void BorrowExplorer();
    void ReturnExplorer();
    void PutExplorerAt(const Vec3& point);
    void ChangeToNavigationMoving();
    void SendExplorerAbove(const Vec3& target);
    void UpdateNavigation();
    void UpdateNavOnSpeedChanged();
    void PauseNavigation();
    void ResumNavigation();
    bool IsAgentOn() const;
};

}  // namespace game
