#include "game/battle/zombies/fliers/RouteZombie.hpp"

#include "engine/core/Clock.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ZRoute.hpp"
#include "game/battle/zombies/body/ModelStatus.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

void RouteZombie::UpdateInit() {
    using enum InitState;
    switch (initZombieState) {
    case INIT_STEP_SUB_1:
        targetReached = false;
        routeFactor = 0;
        myRagdollState = RagdollState::All;
        initZombieState = INIT_STEP_SUB_2;
        return;
    case INIT_STEP_SUB_2:
        CacheStateManager();
        PrepareLife();
        if (!willStartAction) livingState = ZombieLivingState::ZOMBIE_INIT_PENDING;
        initZombieState = INIT_STEP_SUB_3;
        return;
    case INIT_STEP_SUB_3:
        ZombieModelData::instance()->ActivateModel(ZOMBIE_TYPE(), ModelStatus::Full, this);
        livingState = ZombieLivingState::ZOMBIE_INITIALIZED;
        initZombieState = INIT_END;
        return;
    default: return ZombieBase::UpdateInit();
    }
}

bool RouteZombie::StartAction(AppearanceType appType, Vec3 pos, float zombieRotate) {
    if (!ZombieBase::StartAction(appType, pos, zombieRotate)) return false;
    if (!route) {
        // Out of everybody's reach, it would keep its wave open for ever.
        Log::Once("the scene has no route for {}", NameOf(ZOMBIE_TYPE()));
        TellBattleOfDeath();
        Despawn(true);
        return false;
    }
    EnterRoute();
    SetMoveSpeed(originalSpeed);
    livingState = ZombieLivingState::ZOMBIE_LIVING;
    return true;
}

void RouteZombie::CallOnMissPartChange() {
    ZombieBase::CallOnMissPartChange();
    if (stateManager) stateManager->SetMoveSpeed(moveSpeed);
}

void RouteZombie::OnFrame() {
    if (!StepSetUp()) return;
    StepFrame();
    if (stateManager && !isDespawned) UpdateBehaviour();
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
