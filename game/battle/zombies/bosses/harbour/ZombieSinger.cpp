#include "game/battle/zombies/bosses/harbour/ZombieSinger.hpp"

#include "engine/core/Clock.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "game/battle/zombies/Remains.hpp"
#include "game/battle/zombies/body/RagdollBoneType.hpp"
#include "game/battle/zombies/bosses/BossFight.hpp"
#include "game/battle/zombies/obstacles/ObstacleBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/online/DeviceInfo.hpp"

namespace game {
namespace {

constexpr float RunFactor = 2;
constexpr float WayPointReach = 1;

}  // namespace

// Set-up and start

void ZombieSinger::AttachStateManager() {
    isAngry = false;
    sm.Handle(ZombieState::Appear, this, &ZombieSinger::StateAppear);
    sm.Handle(ZombieState::Idle, this, &ZombieSinger::StateIdle);
    sm.Handle(ZombieState::Stand, this, &ZombieSinger::StateStand);
    sm.Handle(ZombieState::Move, this, &ZombieSinger::StateMove);
    sm.Handle(ZombieState::Run, this, &ZombieSinger::StateMove);
    sm.Handle(ZombieState::Attack, this, &ZombieSinger::StateAttack);
    sm.Handle(ZombieState::Howl, this, &ZombieSinger::StateHowl);
    sm.Handle(ZombieState::Dead, this, &ZombieSinger::StateDead);
}

void ZombieSinger::BeginAction(AppearanceType /*appType*/) {
    Trigger(ZombieState::Appear);
    SetMoveSpeed(originalSpeed);
}

void ZombieSinger::StateAppear(Phase phase) {
    if (phase != Phase::Enter) return;
    TakeStartPlace(*this);
    sm.Trigger("Active");
    InitNavigation();
    ApplyNextBehavior();
    Trigger(ZombieState::Idle);
}

// Choosing what to do

void ZombieSinger::StateIdle(Phase phase) {
    if (phase != Phase::Enter) return;
    if (isDead()) return Trigger(ZombieState::Dead);

    switch (curBehavior) {
    case ZombieBehavior::None: return IsHeldByObstacle() || IsPlayerInReach() ? Halt(ZombieState::Attack) : Go();
    case ZombieBehavior::Stand: return Halt(ZombieState::Stand);
    case ZombieBehavior::Move: return Go();
    case ZombieBehavior::Attack: return IsExplorerAtTarget() ? Halt(ZombieState::Attack) : Go();
    default: return;
    }
}

void ZombieSinger::Go() {
    Trigger(isAngry ? ZombieState::Run : ZombieState::Move);
    ResumeNavigation();
}

void ZombieSinger::Halt(ZombieState state) {
    Trigger(state);
    PauseNavigation();
}

// Walking

void ZombieSinger::ChooseDestination() {
    if (!navAgent) return;
    if (curWayPoint) return navAgent->GoTo(curWayPoint->Position());
    navAgent->GoTo(curBehavior == ZombieBehavior::Move || HasVictim() ? ShuffledTarget() : ShuffledDestination());
}

// Her double speed is applied here, so that a pause, a rage or a thaw cannot take it away.
bool ZombieSinger::SetNavigationMaxSpeed(float maxSpeed) {
    return ZombieWalkingBase::SetNavigationMaxSpeed(isAngry ? maxSpeed * RunFactor : maxSpeed);
}

void ZombieSinger::StateMove(Phase phase) {
    if (phase != Phase::Update) return;
    UpdateNavigation(false, sm.deltaTime());
    PassWayPoint();

    if (curBehavior == ZombieBehavior::Move || curBehavior == ZombieBehavior::Attack) {
        if (IsExplorerAtTarget()) ReachTarget();
    } else if (IsPlayerInReach()) {
        Halt(ZombieState::Attack);
    }
}

/// At a way point she neither climbs nor jumps, but walks on.
void ZombieSinger::PassWayPoint() {
    if (!curWayPoint || glm::distance(explorer->Position(), curWayPoint->Position()) > WayPointReach) return;
    curWayPoint = nullptr;
    ChooseDestination();
}

void ZombieSinger::ReachTarget() {
    if (curBehavior == ZombieBehavior::Attack) return Trigger(ZombieState::Idle);
    if (loopPos.empty()) return GoOnFromBehaviourTarget();
    timemovetonextpos = static_cast<float>(Clock::GameTime()) + PatrolStopSeconds;
    Halt(ZombieState::Stand);
}

void ZombieSinger::StateStand(Phase phase) {
    if (phase != Phase::Update || curBehavior != ZombieBehavior::Move) return;
    if (Clock::GameTime() <= timemovetonextpos) return;
    MoveNextPos();
    timemovetonextpos = 0;
}

// Attacking

void ZombieSinger::Attack(Ref<SceneObject> obstacleObject, ZombieModel model) {
    Trigger(ZombieState::Attack);
    SoundManager::instance()->ZombieAttack(obstacleObject, model);
}

void ZombieSinger::StateAttack(Phase phase) {
    if (phase == Phase::Enter) StopNavigation();
    if (phase != Phase::Update) return;
    if (!IsHeldByObstacle() && !HasVictim()) RotateTowardsPlayer(sm.deltaTime());
    RotateTowardsVictim(sm.deltaTime());
}

void ZombieSinger::ObstacleDown() {
    // A blow that is under way keeps its obstacle, so that it does not land on the player.
    if (sm.Is(ZombieState::Attack)) return;
    curObs = nullptr;
    Trigger(ZombieState::Idle);
}

// Her anger

void ZombieSinger::OnBeHit() {
    if (!isAngry) return Angry();
    if (sm.Is(ZombieState::BeHit)) return sm.Trigger("BeHit");
    Halt(ZombieState::BeHit);
}

void ZombieSinger::Angry() {
    if (!std::exchange(isAngry, true)) Halt(ZombieState::Howl);
}

void ZombieSinger::StateHowl(Phase phase) {
    if (phase == Phase::Update) RotateTowardsPlayer(sm.deltaTime());
    if (phase != Phase::Enter) return;
    SoundManager::instance()->PlayAudio2D(EffectID::TrollIncrease);
    SetNavigationMaxSpeed(moveSpeed);
    ZSystem::instance()->zombilePool->AllZombiesAngry();
}

// Her death

void ZombieSinger::StateDead(Phase phase) {
    if (phase != Phase::Enter) return;
    LeaveTheFight();
    if (DeviceInfo::instance().performanceLevel != DeviceInfo::PerformanceLevel::Low)
        ApplyRagdoll(RagdollBoneType::HumanBone);
    if (!Remains::BurstIfDestroyed(*this)) Remains::BlowUpByMod(*this);
}

}  // namespace game
