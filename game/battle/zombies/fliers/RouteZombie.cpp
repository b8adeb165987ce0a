#include "game/battle/zombies/fliers/RouteZombie.hpp"

#include "engine/core/Clock.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ZRoute.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

void RouteZombie::PrepareLife() {
    targetReached = false;
    routeFactor = 0;
    myRagdollState = RagdollState::All;
}

void RouteZombie::BeginAction(AppearanceType /*appType*/) {
    if (!route) {
        // Out of everybody's reach, it would keep its wave open for ever.
        Log::Once("the scene has no route for {}", NameOf(ZOMBIE_TYPE()));
        TellBattleOfDeath();
        return Despawn(true);
    }
    EnterRoute();
    SetMoveSpeed(originalSpeed);
}

void RouteZombie::CallOnMissPartChange() {
    ZombieBase::CallOnMissPartChange();
    if (stateManager) stateManager->SetMoveSpeed(moveSpeed);
}

void RouteZombie::OnFrame() {
    if (!StepSetUp()) return;
    StepFrame();
    if (stateManager && !isDespawned()) UpdateBehaviour();
    if (animManager) animManager->Update();
}

void RouteZombie::OnFixedStep() {
    if (IsActing()) StepFixed();
}

void RouteZombie::FollowRoute() { routeFactor = route->Carry(Object(), routeFactor, Clock::FrameTime() * moveSpeed); }

void RouteZombie::StrikeIfFree(ZombieModel voice) {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (player && !stateManager->IsLock() && IsSafeToChangeState()) Attack(player->Object(), voice);
}

}  // namespace game
