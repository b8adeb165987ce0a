/*
 * Runs a boss whose animator graph has the last word on his state. Once StepSetUp lets a frame
 * through, the machine follows the animator by the table States and updates the handler of that
 * state. Handlers do not switch states themselves; they set animator triggers through Trigger and
 * wait for the graph to answer. Death, changes of speed and broken armour come in as events, and
 * the stones share his slow motion and end with him.
 */
#include "game/battle/zombies/bosses/ZombieBoss1.hpp"

#include "engine/animation/Animator.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/bosses/BossFight.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {
namespace Rocky {

constexpr std::string_view StoneTemplate = "Prefab/ObjectThrow/Zombie@Z_Boss_0001_Attack_ThowStone_0001";
constexpr std::string_view MarkTemplate = "Prefab/Zombie/Zombie_MarkPoint";
constexpr std::string_view RightHand =
    "Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Spine2/Bip001 Neck/"
    "Bip001 R Clavicle/Bip001 R UpperArm/Bip001 R Forearm/Bip001 R Hand";
constexpr std::size_t NumberOfStones = 2;
constexpr float StaggerDistance = 2;

// Seconds
constexpr float MOVE_DELAY_PERIOD = 1;  ///< he stands after a walk that got nowhere
constexpr float BlastDelay = 3.5f, RemovalDelay = 8, GiftDelay = 4;

// Throw has no trigger, because the graph enters it without being asked from here.
constexpr AnimatorName Triggers[] = {
    {"Idle", ZombieState::Idle},   {"Walk", ZombieState::Move}, {"Attack", ZombieState::Attack},
    {"Behit", ZombieState::BeHit}, {"Dead", ZombieState::Dead}, {"Appear", ZombieState::Appear},
};

// Several animator states may stand for one ZombieState: the plain attack and those of the left
// and right hand all run StateAttack.
constexpr AnimatorName States[] = {
    {"Appear", ZombieState::Appear},
    {"Idle", ZombieState::Idle},
    {"Walk", ZombieState::Move},
    {"Behit", ZombieState::BeHit},
    {"Attack", ZombieState::Attack},
    {"Attack_LHand", ZombieState::Attack},
    {"Attack_RHand", ZombieState::Attack},
    {"Attack_Throwing", ZombieState::Throw},
    {"Die", ZombieState::Dead},
};

}  // namespace Rocky
}  // namespace

void ZombieBoss1::Describe(ClassList<ZombieBoss1>& it) { FIELDS(WeakPointMultiplier); }

// Set-up and start

void ZombieBoss1::Init(int zombieid, float biasHealth) {
    ZombieWalkingBase::Init(zombieid, biasHealth);
    OnZombieDie.AddSingle(this, &ZombieBoss1::OnDead);
    OnSpeedChanged.AddSingle(this, &ZombieBoss1::OnSpeed);
}

void ZombieBoss1::AttachStateManager() {
    ZSystem::instance()->boss = this;
    InitStateMachine();
    myRagdollState = RagdollState::None;
}

void ZombieBoss1::InitStateMachine() {
    sm.Begin(Get<Animator>());
    sm.Handle(ZombieState::Appear, this, &ZombieBoss1::StateAppear);
    sm.Handle(ZombieState::Idle, this, &ZombieBoss1::StateIdle);
    sm.Handle(ZombieState::Move, this, &ZombieBoss1::StateMove);
    sm.Handle(ZombieState::BeHit, this, &ZombieBoss1::StateBeHit);
    sm.Handle(ZombieState::Attack, this, &ZombieBoss1::StateAttack);
    sm.Handle(ZombieState::Throw, this, &ZombieBoss1::StateThrow);
    sm.Handle(ZombieState::Dead, this, &ZombieBoss1::StateDead);
}

void ZombieBoss1::BeginAction(AppearanceType /*appType*/) {
    rHand = Object().Child(Rocky::RightHand);
    stones.Fill(Rocky::StoneTemplate, Rocky::NumberOfStones);
    // A pause left from an earlier life must not hold him up in this one.
    moveDelay = 0;
    Trigger(ZombieState::Appear);

    StartBossFight(*this, true, weak_indicator);
    MarkWeakSpot();
    protector->sm.OnStateChanged.Add(this, &ZombieBoss1::OnProtectorStateChanged);
}

/// The mark stays where his template has put the indicator.
void ZombieBoss1::MarkWeakSpot() {
    weakpoints->dynamic_position = false;
    if (!mark) mark = Scenes::Copy(Resources::Get<Template>(Rocky::MarkTemplate), weak_indicator);
}

// Frames and requests

void ZombieBoss1::OnFrame() {
    if (!StepSetUp()) return;
    StepFrame();
    sm.Follow(Rocky::States);
    sm.Update(Clock::FrameTime());
}

void ZombieBoss1::Trigger(ZombieState state) const {
    // The number is set before the trigger, so that the graph finds it in place when it answers.
    // StateIdle asks in each update while the player is in reach, so it may be drawn several times
    // before one attack begins.
    if (state == ZombieState::Attack && sm.animator) sm.animator->Set("Anim", Random::Shared().Between(1, 2));
    sm.Trigger(Rocky::Triggers, state);
}

void ZombieBoss1::OnProtectorStateChanged(StateMachine& armour) {
    if (armour.IsCurrentState(Protector::STATE_BROKEN)) Trigger(ZombieState::BeHit);
}

void ZombieBoss1::ChooseDestination() {
    if (navAgent) navAgent->GoTo(OriginalDestination());
}

// States. A state that sets a trigger in each frame takes it back as it ends, or it would be answered a second time.

void ZombieBoss1::StateAppear(Phase phase) {
    if (phase != Phase::Enter) return;
    TakeStartPlace(*this);
    InitNavigation();
    // A slow motion that began before he appeared keeps its hold on him.
    if (!beingSlow) SetMoveSpeed(originalSpeed);
}

// Reach is tested first, so a player who comes near is attacked even during the pause after a
// stalled walk. The pause shrinks only while he is out of reach: from 1, with a step of 0.02, it
// would last about 50 updates.
void ZombieBoss1::StateIdle(Phase phase) {
    if (phase == Phase::Enter) return weakpoints->SetWeakPoints(1, {});
    if (phase == Phase::Exit) {
        sm.ClearTrigger("Attack");
        return sm.ClearTrigger("Walk");
    }

    if (IsPlayerInReach(AGENT_RADIUS())) {
        Trigger(ZombieState::Attack);
    } else if (moveDelay > 0) {
        moveDelay -= Clock::FixedStep();
        RotateTowardsPlayer(Clock::FixedStep());
    } else if (IsSafeToChangeState()) {
        Trigger(ZombieState::Move);
    }
}

// A stalled walk and an arrival both end in Idle, but only the stall sets moveDelay. After an
// arrival StateIdle finds the player in reach and attacks without a pause; where both happen at
// once the pause does not delay the blow either, since StateIdle tests the reach first.
void ZombieBoss1::StateMove(Phase phase) {
    if (phase == Phase::Enter) {
        ResumeNavigation();
        SetNavigationMaxSpeed(moveSpeed);
        return ChooseDestination();
    }
    if (phase == Phase::Exit) {
        sm.ClearTrigger("Idle");
        return PauseNavigation();
    }

    const bool isInReach = IsPlayerInReach(AGENT_RADIUS());
    UpdateNavigation(false, Clock::FixedStep());
    // IsStopable is not called at all until a change is safe, because && stops before it.
    const bool hasStalled = IsSafeToChangeState() && IsStopable(Clock::FixedStep());
    if (hasStalled) moveDelay = Rocky::MOVE_DELAY_PERIOD;
    if (hasStalled || isInReach) Trigger(ZombieState::Idle);
}

void ZombieBoss1::StateBeHit(Phase phase) { StaggerBack(*this, phase, Rocky::StaggerDistance); }

void ZombieBoss1::StateAttack(Phase phase) {
    if (phase == Phase::Update) RotateTowardsPlayer(Clock::FixedStep());
}

// Entering arms the hand and makes the body weak. A throw can be cut short, by a stagger for
// example, before ThrowDone is called; so leaving the state puts back a stone still held and
// returns the multiplier to 1.
void ZombieBoss1::StateThrow(Phase phase) {
    switch (phase) {
    case Phase::Enter:
        stones.TakeUp(*this, rHand);
        return weakpoints->SetWeakPoints(WeakPointMultiplier, {ZombiePart::BodyUpper, ZombiePart::BodyBelow});
    case Phase::Update: return RotateTowardsPlayer(Clock::FixedStep());
    case Phase::Exit: stones.PutBack(); return weakpoints->SetWeakPoints(1, {});
    }
}

// A call that comes after his death, or once the machine has left Throw, is ignored, as the stone
// has been put away by then. The weakness ends here with the throw, not at the end of the clip.
void ZombieBoss1::ThrowDone() {
    if (isDead() || !sm.Is(ZombieState::Throw)) return;
    weakpoints->SetWeakPoints(1, {});
    stones.Throw(*this);
}

void ZombieBoss1::StateDead(Phase phase) {
    if (phase != Phase::Enter) return;
    // Stones in flight end too, not only the one in his hand.
    stones.EndAll();
    PlayBossDeath(*this, Rocky::BlastDelay, Rocky::RemovalDelay);
}

Routine ZombieBoss1::CreateGift() {
    co_await Seconds(Rocky::GiftDelay);
    DropKillRewards();
}

// Speeds

void ZombieBoss1::SetSlowMotion(float animSp) {
    ZombieWalkingBase::SetSlowMotion(animSp);
    stones.SlowMotion(animSp);
}

void ZombieBoss1::ResumeSlowMotion() {
    ZombieWalkingBase::ResumeSlowMotion();
    stones.SlowMotion(1);
}

void ZombieBoss1::FreezeZombie() {
    ZombieWalkingBase::FreezeZombie();
    // Set after the base has frozen him, so that this pace is the last one given; the override
    // passes it to the stones as well.
    SetSlowMotion(PaceOfFrozenBoss);
}

void ZombieBoss1::UnfreezeZombie() {
    // Undoes FreezeZombie in reverse order: first the pace of boss and stones, then the freeze of
    // the base.
    ResumeSlowMotion();
    ZombieWalkingBase::UnfreezeZombie();
}

}  // namespace game
