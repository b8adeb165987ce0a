#include "game/battle/zombies/specials/ZombieThrower.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {
namespace {

constexpr Vec3 CrawlingBox{1, 2, 2.5f};

}  // namespace

void ZombieThrower::Describe(ClassList<ZombieThrower>& it) { FIELDS(distance); }

void ZombieThrower::BeginThrowing(AnimAppearType apType) {
    if (uprightBox) Get<Collider>()->SetBox(*std::exchange(uprightBox, std::nullopt));
    BeginWalking(apType);
}

void ZombieThrower::ZombieUpdate(float deltaTime) {
    if (AwaitsDeathClip()) return;

    switch (stateManager->currentState) {
    case ZombieState::Idle: return UpdateIdle(deltaTime);
    case ZombieState::Move: return UpdateMove(deltaTime);
    case ZombieState::Attack: return UpdateAttack(deltaTime);
    case ZombieState::Throw: RotateTowardsPlayer(deltaTime); return StopNavigation();
    case ZombieState::BeHit:
    case ZombieState::Appear: return Recover();
    case ZombieState::ChangeState: return UpdateChangeState();
    case ZombieState::Dead: return UpdateDead();
    default: return;
    }
}

void ZombieThrower::UpdateAttack(float deltaTime) {
    if (!IsHeldByObstacle() && !HasVictim()) RotateTowardsPlayer(deltaTime);
    RotateTowardsVictim(deltaTime);
}

void ZombieThrower::UpdateChangeState() {
    // Else the explorer would walk on while it goes down, and drag the body after it.
    PauseNavigation();
    const Ref<Collider> box = Get<Collider>();
    if (!box || uprightBox || stateManager->currentStateManager != StateManagerID::Crawl) return;
    uprightBox = box->Size();
    box->SetBox(CrawlingBox);
}

}  // namespace game
