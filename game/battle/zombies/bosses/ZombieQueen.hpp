#pragma once

#include "game/battle/zombies/bosses/BossMachine.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

namespace engine {
class Particles;
}  // namespace engine

namespace game {

class QueenRootBase;

/// The queen of the bats, tied to the scene's "queen_root". Five times she flies to a point of its fly box and throws a
/// bolt of lightning; then she howls for servants. When her armour breaks she falls, and lies open to shots.
class ZombieQueen : public ZombieWalkingBase {
public:
    static constexpr int ATTACK_IN_ROW = 5;
    static constexpr float STUN_DURATION = 3, HOWL_DURATION = 10;  ///< seconds

    Ref<Particles> howlEff;       ///< its object is shown while she howls
    Ref<QueenRootBase> rootBase;  ///< found when she appears
    BossMachine sm;
    int attack_counter = 0;  ///< attacks since the last howl or fall

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Queen; }
    float AGENT_HEIGHT() const override { return 3; }
    float AGENT_RADIUS() const override { return 3; }
    int AGENT_PRIORITY() const override { return 40; }
    void ChooseDestination() override {}

    bool isImmune() const override { return sm.Is(ZombieState::Appear); }
    /// Chooses her next point, and sets off for it.
    void Move() override;
    /// Throws the bolt. A loose object in its way takes it in the player's place.
    void AttackDone() override;

    static void Describe(ClassList<ZombieQueen>& it);

private:
    using Phase = StateMachine::Phase;
    enum class FallingStep { Held, Falling, OnGround };

    void OnFrame() override;
    void OnFixedStep() override {}
    void AttachStateManager() override;
    void BeginAction(AppearanceType appType) override;
    void InitStateMachine();
    void UpdateState();
    void Trigger(ZombieState state) const;
    /// Sets the trigger that leads out of the present state, unless that was done.
    void LeaveBy(ZombieState state);

    void OnDead() { Trigger(ZombieState::Dead); }
    void OnSpeed() { sm.KeepPaceWith(*this); }
    void OnProtectorStateChanged(StateMachine& armour);

    void StateAppear(Phase phase);
    void StateIdle(Phase phase);
    void StateMove(Phase phase);
    void StateHowl(Phase phase);
    void StateHowlBack(Phase phase);
    void StateBeHit(Phase phase);
    void StateWaitToBeAttack(Phase phase);
    void StateDead(Phase phase);

    void ActAtPoint();
    void BeginFall();
    void DoFalling();

    bool triggerCalled = false;
    Vec3 mov_beg, mov_end;  ///< of the present flight or fall
    float mov_time = 0;     ///< seconds of the flight, or of her daze
    float howlTime = 0;
    FallingStep fallingStep = FallingStep::Held;
};

}  // namespace game
