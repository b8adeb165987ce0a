#include "game/battle/zombies/specials/ZombieDog.hpp"

#include "engine/navigation/NavAgent.hpp"
#include "game/battle/zombies/body/RagdollBoneType.hpp"
#include "game/battle/zombies/specials/ZombieDogStateManager.hpp"

namespace game {
namespace {

/// How far beyond the gathering point's radius a dog of scale 1 bites.
constexpr float LeapLength = 1.5f;
/// Seconds that a dog stands after it has got nowhere.
constexpr float StalledDogDelay = 0.5f;

}  // namespace

void ZombieDog::CacheStateManager() { SetStateManager<ZombieDogStateManager>(); }

void ZombieDog::BeginAction(AppearanceType /*appType*/) { BeginWalking(AnimAppearType::None); }

void ZombieDog::ChooseDestination() {
    if (navAgent) navAgent->GoTo(ShuffledDestination());
}

bool ZombieDog::CanBite() const { return IsPlayerInReach(LeapLength * Object().LocalScale().x); }

void ZombieDog::ZombieUpdate(float deltaTime) {
    if (AwaitsDeathClip()) return;

    switch (stateManager->currentState) {
    case ZombieState::Idle: return UpdateIdle(deltaTime);
    case ZombieState::Move: return UpdateMove(deltaTime);
    case ZombieState::Attack:
        if (!IsHeldByObstacle()) RotateTowardsPlayer(deltaTime);
        return;
    case ZombieState::BeHit:
    case ZombieState::Appear: return Recover();
    case ZombieState::Dead: return UpdateDying(RagdollBoneType::Dog);
    default: return;
    }
}

void ZombieDog::UpdateIdle(float deltaTime) {
    if (HasJustAppeared()) moveDelay = 0;
    if (IsHeldByObstacle()) return StrikeWhenFree();
    if (CanBite()) return OnPlayerReached(deltaTime);
    WaitOrSetOff(deltaTime);
}

void ZombieDog::UpdateMove(float deltaTime) {
    if (CanBite()) return OnPlayerReached(deltaTime);

    KeepWalking();
    if (IsSafeToChangeState() && IsStopable(deltaTime)) return Rest(StalledDogDelay);
    UpdateNavigation(false, deltaTime);
}

}  // namespace game
