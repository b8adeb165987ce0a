/*
 * Runs a boss with two machines: his state manager holds the current state, and his own machine
 * copies it and does the work of each state. Handlers do not switch that machine; they call Move
 * or StrikeWhenFree, and ZombieUpdate carries over whatever state the manager then shows. Idle and
 * Move both watch for the player to come within reach.
 */
#include "game/battle/zombies/bosses/ZombieChief.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/bosses/BossFight.hpp"
#include "game/battle/zombies/bosses/states/ZombieChiefStateManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {
namespace Chief {

constexpr float ReachAtLifeSize = 1.5f;
constexpr float BlastDelay = 2.5f, RemovalDelay = 7;  ///< seconds

}  // namespace Chief
}  // namespace

void ZombieChief::Describe(ClassList<ZombieChief>& it) { FIELDS(WeakPointMultiplier, KNOCK_BACK_DISTANCE); }

// Set-up and start

void ZombieChief::AttachStateManager() {
    ZSystem::instance()->boss = this;
    InitStateMachine();
    CacheStateManager();
}

void ZombieChief::CacheStateManager() { SetStateManager<ZombieChiefStateManager>(); }

void ZombieChief::InitStateMachine() {
    // It gets no animator, because its states come from the state manager and not from an animator
    // graph.
    sm.Begin(nullptr);
    sm.Handle(ZombieState::Idle, this, &ZombieChief::StateIdle);
    sm.Handle(ZombieState::Move, this, &ZombieChief::StateMove);
    sm.Handle(ZombieState::BeHit, this, &ZombieChief::StateBeHit);
    sm.Handle(ZombieState::Attack, this, &ZombieChief::StateAttack);
    sm.Handle(ZombieState::Dead, this, &ZombieChief::StateDead);
}

void ZombieChief::BeginAction(AppearanceType /*appType*/) {
    BeginWalking(AnimAppearType::Jump);
    StartBossFight(*this, true, weak_indicator);
}

// Before there is a state manager he does not count as immune.
bool ZombieChief::isImmune() const { return stateManager && stateManager->currentState == ZombieState::Appear; }

void ZombieChief::ChooseDestination() {
    if (navAgent) navAgent->GoTo(OriginalDestination());
}

// Steps

void ZombieChief::ZombieUpdate(float deltaTime) {
    // A step that finds a new state is spent on the switch, so the handler gets its first Update
    // in the next step.
    if (sm.Is(stateManager->currentState)) {
        sm.Update(deltaTime);
    } else {
        sm.Switch(stateManager->currentState);
    }
}

// The reach grows with his size: 1.5 at scale 1, 3 at scale 2. Only x is read, which presumes an
// even scale.
bool ZombieChief::HasReachedPlayer() const { return IsPlayerInReach(Chief::ReachAtLifeSize * Object().LocalScale().x); }

void ZombieChief::OnPlayerReached(float /*deltaTime*/) {
    // Idle and Move come here in each step while the player is in reach, so a strike must wait
    // until a change is safe.
    if (IsSafeToChangeState()) StrikeWhenFree();
}

void ZombieChief::StateIdle(Phase phase) {
    if (phase != Phase::Update) return;
    if (HasReachedPlayer()) {
        OnPlayerReached(sm.deltaTime());
    } else if (IsSafeToChangeState()) {
        Move();
    }
}

void ZombieChief::StateMove(Phase phase) {
    switch (phase) {
    case Phase::Enter:
        ResumeNavigation();
        SetNavigationMaxSpeed(moveSpeed);
        return ChooseDestination();
    case Phase::Update:
        UpdateNavigation(false, sm.deltaTime());
        if (HasReachedPlayer()) OnPlayerReached(sm.deltaTime());
        return;
    case Phase::Exit: return PauseNavigation();
    }
}

void ZombieChief::StateBeHit(Phase phase) {
    StaggerBack(*this, phase, KNOCK_BACK_DISTANCE);
    // The lock is released only as the stagger ends, so that it covers the whole of it.
    if (phase == Phase::Exit) stateManager->UnLock(AnimLock::BeHitting);
}

void ZombieChief::StateAttack(Phase phase) {
    switch (phase) {
    case Phase::Enter: return weakpoints->SetWeakPoints(WeakPointMultiplier, {ZombiePart::RightArmBelow});
    case Phase::Update: return RotateTowardsPlayer(sm.deltaTime());
    // Runs however the strike ends, so a stagger or death in the middle also takes the weakness
    // off his forearm.
    case Phase::Exit: return weakpoints->SetWeakPoints(1, {});
    }
}

void ZombieChief::StateDead(Phase phase) {
    if (phase == Phase::Enter) PlayBossDeath(*this, Chief::BlastDelay, Chief::RemovalDelay);
}

}  // namespace game
