#pragma once

#include "game/battle/zombies/bosses/BossMachine.hpp"
#include "game/battle/zombies/bosses/ThrownStock.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

namespace game {

/// Rocky, the boss who throws stones. He walks at the player and strikes when he is near; his graph decides when he
/// throws. His body is weak while he holds a stone, and he staggers back whenever his armour breaks.
class ZombieBoss1 : public ZombieWalkingBase {
public:
    float WeakPointMultiplier = 2;

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Rocky; }
    void Init(int zombieid, float biasHealth) override;
    bool isImmune() const override { return sm.Is(ZombieState::Appear); }

    /// The stone leaves his hand.
    void ThrowDone() override;
    std::span<const Ref<SceneObject>> ThrownObjects() override { return stones.Objects(); }

    // His stones keep his pace.
    void SetSlowMotion(float animSp) override;
    void ResumeSlowMotion() override;
    void FreezeZombie() override;
    void UnfreezeZombie() override;

    float AGENT_HEIGHT() const override { return 3.3f; }
    float AGENT_RADIUS() const override { return 2.5f; }
    int AGENT_PRIORITY() const override { return 0; }
    void ChooseDestination() override;

    /// Drops his rewards, some seconds later. Nothing starts it: his death pays at once, like every zombie's.
    Routine CreateGift();

    static void Describe(ClassList<ZombieBoss1>& it);

private:
    using Phase = StateMachine::Phase;

    void OnFrame() override;
    /// His set-up and his states run by frames.
    void OnFixedStep() override {}
    void OnDestroy() override { stones.Destroy(); }
    void AttachStateManager() override;
    void BeginAction(AppearanceType appType) override;
    void OnPlayerReached(float /*deltaTime*/) override { Trigger(ZombieState::Attack); }

    void InitStateMachine();
    void MarkWeakSpot();
    void Trigger(ZombieState state) const;
    void OnDead() { Trigger(ZombieState::Dead); }
    void OnSpeed() { sm.KeepPaceWith(*this); }
    void OnProtectorStateChanged(StateMachine& armour);

    void StateAppear(Phase phase);
    void StateIdle(Phase phase);
    void StateMove(Phase phase);
    void StateBeHit(Phase phase);
    void StateAttack(Phase phase);
    void StateThrow(Phase phase);
    void StateDead(Phase phase);

    BossMachine sm;
    ThrownStock stones;
    Ref<SceneObject> rHand;
    Ref<SceneObject> mark;  ///< one for all his lives
};

}  // namespace game
