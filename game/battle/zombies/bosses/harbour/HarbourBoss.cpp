#include "game/battle/zombies/bosses/harbour/HarbourBoss.hpp"

#include "engine/animation/Animator.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"

namespace game {

void HarbourBoss::Describe(ClassList<HarbourBoss>& it) { METHODS(EndAnimCallback); }

void HarbourBoss::PrepareLife() {
    ZombieWalkingBase::PrepareLife();
    sm.Begin(Get<Animator>());
    OnZombieDie.AddSingle(this, &HarbourBoss::OnDead);
    OnSpeedChanged.AddSingle(this, &HarbourBoss::OnSpeed);
    OnHpDecreased.AddSingle(this, &HarbourBoss::OnBeHit);
}

void HarbourBoss::OnFrame() {
    if (!StepSetUp()) return;
    sm.Update(Clock::FrameTime());
    StepFrame();
}

void HarbourBoss::Trigger(ZombieState state) {
    if (!sm.animator || sm.Is(ZombieState::Dead)) return;
    sm.animator->Set("State", NumberOf(state));
    sm.Switch(state);
}

void HarbourBoss::EndAnimCallback() {
    // Its animator runs on in the pool.
    if (!IsActing()) return;
    if (!sm.Is(ZombieState::Dead)) return Trigger(ZombieState::Idle);
    // The clip that is fading into its death may end too.
    if (sm.Shown() == "Die") Despawn(false);
}

}  // namespace game
