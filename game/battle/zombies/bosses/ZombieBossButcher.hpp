#pragma once

#include "game/battle/zombies/bosses/BossMachine.hpp"
#include "game/battle/zombies/bosses/ThrownStock.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

namespace game {

/// The butcher, who leaps between the points of `ButcherPositionManager` and attacks after each landing: from afar with
/// a flask of poison, from near with his knife, and then his head is weak. Zombies in the way of a leap die.
/// His broken armour starts to mend only once he has staggered.
class ZombieBossButcher : public ZombieWalkingBase {
public:
    Ref<SceneObject> leftHand;
    Ref<SceneObject> Knife;  ///< hidden until he is dead; then it is what is left of him
    float WeakPointMultiplier = 5;

    AnimAttackType curAttackType = AnimAttackType::Gun1;  ///< of the last landing; `None` while he stands

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Butcher; }
    bool isImmune() const override { return sm.Is(ZombieState::Appear); }

    // Called by clips.
    void AttackDone() override;
    void PreparePoison();
    void ShootPoison();
    std::span<const Ref<SceneObject>> ThrownObjects() override { return goPoisons.Objects(); }

    /// Whether he is in a leap, and that zombie, which may be none, is on the move or attacking.
    bool CanKillZombieCreep(Ref<ZombieBase> zombie) const;
    void OnEnterZombie(Ref<ZombieBase> zombie);

    // His flasks keep his pace.
    void SetSlowMotion(float animSp) override;
    void ResumeSlowMotion() override;
    void FreezeZombie() override;
    void UnfreezeZombie() override;

    float AGENT_HEIGHT() const override { return 2.75f; }
    float AGENT_RADIUS() const override { return 1.25f; }
    int AGENT_PRIORITY() const override { return 0; }
    void ChooseDestination() override {}
    void RotateTowardsPlayer(float deltaTime) override;

    /// Where a leap is when the share `t` of its flight is over.
    static Vec3 PointOfLeap(const Vec3& from, const Vec3& to, float t);

    static void Describe(ClassList<ZombieBossButcher>& it);

private:
    using Phase = StateMachine::Phase;

    void OnFrame() override;
    /// His set-up and his states run by frames.
    void OnFixedStep() override {}
    void OnDestroy() override;
    void AttachStateManager() override;
    void BeginAction(AppearanceType appType) override;
    /// He leaps over what would hold up a walker.
    void AttackObstacle(Ref<ObstacleBase> /*obs*/) override {}

    void InitStateMachine();
    void Trigger(ZombieState state) const;
    void OnDead() { Trigger(ZombieState::Dead); }
    void OnSpeed() { sm.KeepPaceWith(*this); }

    void StateAppear(Phase phase);
    void StateIdle(Phase phase);
    void StateJump(Phase phase);
    void StateBeHit(Phase phase);
    void StateAttack(Phase phase);
    void StateDead(Phase phase);

    bool StaggerIfUnarmoured();
    void TriggerAttackMove();
    void CalculateJumpPosition();
    Routine ActiveKnife();

    BossMachine sm;
    ThrownStock goPoisons;
    bool hasPoison = false;  ///< a flask is in his hand

    bool jumpTrigged = false;  ///< since he last came to stand
    int jumpIndex = -1;        ///< the check point of the last leap
    int jump_inarow = 0;       ///< leaps since that to the first check point
    Vec3 jump_from, jump_to;
    bool jump_landing = false;  ///< this leap has shaken the ground
};

/// The volume round the butcher that tells him of zombies in his way.
class ButcherColliderTrigger : public Component {
public:
    Ref<ZombieBossButcher> butcher;

    static void Describe(ClassList<ButcherColliderTrigger>& it);

private:
    void OnTriggerEnter(Ref<Collider> other) override;
};

}  // namespace game
