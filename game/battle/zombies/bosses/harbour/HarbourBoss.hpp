#pragma once

#include "game/battle/zombies/bosses/BossMachine.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

namespace game {

/// What the Singer and the Sailor share: each chooses its own state and tells its animator, as the number "State".
/// The end of a clip brings it back to `Idle`, on entering which it chooses anew.
class HarbourBoss : public ZombieWalkingBase {
public:
    BossMachine sm;

    /// Enters a state and has its clip played. Ignored without an animator, and once it is in `Dead`.
    void Trigger(ZombieState state);
    /// Called by a clip at its end. That of its death removes it.
    void EndAnimCallback();

    int AGENT_PRIORITY() const override { return 50; }

    static void Describe(ClassList<HarbourBoss>& it);

protected:
    using Phase = StateMachine::Phase;

    /// Gives `sm` its handlers, and resets what the last life has changed.
    void AttachStateManager() override = 0;
    /// After each gun hit that cost it health.
    virtual void OnBeHit() = 0;
    virtual void OnSpeed() { sm.KeepPaceWith(*this); }

private:
    void PrepareLife() override;
    void OnFrame() override;
    void OnFixedStep() override { StepFixed(); }
    void OnDead() { Trigger(ZombieState::Dead); }
};

}  // namespace game
