#include "game/battle/zombies/specials/ZombieBoomer.hpp"

#include "game/battle/zombies/specials/ZombieBoomerStateManager.hpp"

namespace game {
namespace {

/// Seconds that a boomer stands after it has got nowhere.
constexpr float StalledBoomerDelay = 0.5f;

}  // namespace

void ZombieBoomer::CacheStateManager() { SetStateManager<ZombieBoomerStateManager>(); }

void ZombieBoomer::Advance(float deltaTime) {
    KeepWalking();
    if (IsSafeToChangeState() && IsStopable(deltaTime)) return Rest(StalledBoomerDelay);
    UpdateNavigation(false, deltaTime);
}

void ZombieBoomer::AttackObstacle(Ref<ObstacleBase> obs) {
    if (StopAtObstacle(obs)) Idle();
}

void ZombieBoomer::OnPlayerReached(float deltaTime) {
    if (!TakeStand(deltaTime)) return;
    selfExplore = true;
    BoomExplore();
}

}  // namespace game
