#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/Remains.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/obstacles/BreakThrough.hpp"
#include "game/battle/zombies/obstacles/ObstacleBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/config/battle/ConfigZombieBehavior.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/DeviceInfo.hpp"

namespace game {
namespace {

/// A zombie has arrived a little outside its target's radius, since it may be heading for the very rim.
constexpr float ArrivalSlack = 1.1f;
/// Seconds that a dead zombie waits for its death clip.
constexpr float DeathClipPatience = 3.5f;

/// Seconds without headway after which a zombie gives its way up.
constexpr double HeadwayPatience = 40;
/// One that is caught still shuffles about. The slowest crawler gets this far in a quarter of that time.
constexpr float LeastHeadway = 3;

constexpr std::pair<AppearanceType, AnimAppearType> AppearanceClips[] = {
    {AppearanceType::ClimbUp, AnimAppearType::ClimbUp},
    {AppearanceType::Falldown, AnimAppearType::FallDown},
    {AppearanceType::Jump, AnimAppearType::JumpLeft},
    {AppearanceType::CreepOut, AnimAppearType::CreepOut},
    {AppearanceType::Jump_Window_1, AnimAppearType::Jump_Window1},
    {AppearanceType::Jump_Window_2, AnimAppearType::Jump_Window2},
    {AppearanceType::Jump_Window_3, AnimAppearType::Jump_Window3},
    {AppearanceType::Jump_Window_4, AnimAppearType::Jump_Window4},
    {AppearanceType::Jump_Tube, AnimAppearType::Jump_Tube},
    {AppearanceType::Jump_Container, AnimAppearType::Jump_Container},
    {AppearanceType::Jump_Railing, AnimAppearType::Jump_Railing},
};

Ref<ObstacleBase> ObstacleOf(const Collider& collider) {
    return collider.Object().HasTag(ObstacleBase::Tag) ? collider.Get<ObstacleBase>() : nullptr;
}

}  // namespace

// Coming on

AnimAppearType ZombieWalkingBase::AnimationOf(AppearanceType appType) {
    for (const auto& [appearance, clip] : AppearanceClips)
        if (appearance == appType) return clip;
    return AnimAppearType::None;
}

void ZombieWalkingBase::BeginWalking(AnimAppearType apType) {
    Appear(apType);
    InitNavigation();
    SetMoveSpeed(LastingSpeed());
}

// Frames and steps

void ZombieWalkingBase::OnFrame() {
    if (!IsActing()) return;
    StepFrame();
    if (animManager) animManager->Update();
}

void ZombieWalkingBase::OnFixedStep() {
    if (!StepSetUp()) return;
    if (stateManager) {
        ZombieUpdate(Clock::FixedStep());
        WatchHeadway();
    }
    StepFixed();
}

void ZombieWalkingBase::SetMoveSpeed(float newSpeed) {
    if (!IsInitialized()) return;
    ZombieBase::SetMoveSpeed(newSpeed);
    SetNavigationMaxSpeed(newSpeed);
}

void ZombieWalkingBase::DropPart(ZombiePart part, Vec3 dir) {
    ZombieBase::DropPart(part, dir);
    PauseNavigation();
}

// Getting nowhere

bool ZombieWalkingBase::IsUnderWay() const {
    const ZombieState state = stateManager->currentState;
    const bool mayWait = curBehavior == ZombieBehavior::Stand || isARBonus || Kind().boss != BossRank::None;
    return (state == ZombieState::Idle || state == ZombieState::Move) && IsSafeToChangeState() && !IsHeldByObstacle() &&
           !mayWait;
}

/// The last of a wave, caught where nobody sees it, would leave the battle without an end. While another gets on or
/// acts, there is time.
void ZombieWalkingBase::WatchHeadway() {
    double& lastHeadway = ZSystem::instance()->zombilePool->lastHeadway;
    const Vec3 place = Object().Position();
    if (!IsUnderWay() || glm::distance(place, lastSpot) > LeastHeadway) {
        lastSpot = place;
        lastHeadway = Clock::GameTime();
    } else if (Clock::GameTime() - lastHeadway > HeadwayPatience) {
        lastHeadway = Clock::GameTime();
        SetOutAgain();
    }
}

/// From its entrance, and as it came on there. Its course goes on where it was.
void ZombieWalkingBase::SetOutAgain() {
    Log::Info("{} has got nowhere, and sets out again", Object().name);
    if (curBehavior != ZombieBehavior::None) listActionId.insert(listActionId.begin(), curBehaviorDetail->Id);
    curWayPoint = firstWayPoint;
    stateManager->ReuseHandler(*this);
    AppearanceType entrance = zombieAppType;
    PrepareEntrance(entrance);
    BeginAction(entrance);
}

// Walking and standing

void ZombieWalkingBase::SetOff() {
    ResumeNavigation();
    if (!IsMovable()) return;
    Move();
    stopTimer.Reset();
}

void ZombieWalkingBase::WaitOrSetOff(float deltaTime) {
    if (moveDelay > 0) {
        moveDelay -= deltaTime;
        RotateTowardsPlayer(deltaTime);
    } else if (IsSafeToChangeState() && !IsHeldByObstacle()) {
        SetOff();
    }
}

bool ZombieWalkingBase::HasJustAppeared() {
    if (stateManager->prevState != ZombieState::Appear) return false;
    stateManager->prevState = ZombieState::Idle;
    return true;
}

void ZombieWalkingBase::Rest(float seconds) {
    Idle();
    PauseNavigation();
    moveDelay = seconds;
}

void ZombieWalkingBase::Recover() {
    PauseNavigation();
    moveDelay = RecoveryDelay;
}

bool ZombieWalkingBase::IsAtBehaviourTarget() const {
    return curBehavior == ZombieBehavior::Move && IsExplorerAtTarget();
}

bool ZombieWalkingBase::IsExplorerAtTarget() const {
    return explorer && glm::distance(explorer->Position(), CurTargetPos) <= curTargetPosRadius * ArrivalSlack;
}

void ZombieWalkingBase::WaitAtPatrolPoint() {
    Idle();
    PauseNavigation();
}

// Attacking

bool ZombieWalkingBase::IsPlayerInReach(float extraReach) const {
    const Ref<TargetPositionZombie> target = TargetPositionZombie::instance();
    return glm::distance(Object().Position(), target->GetPos()) < target->radius + extraReach;
}

bool ZombieWalkingBase::IsExplorerInReach() const {
    const Ref<TargetPositionZombie> target = TargetPositionZombie::instance();
    return explorer && glm::distance(explorer->Position(), target->GetPos()) < target->radius;
}

bool ZombieWalkingBase::HasVictim() const { return curBehavior == ZombieBehavior::Attack && curVictim; }

bool ZombieWalkingBase::TakeStand(float deltaTime) {
    if (stateManager->IsLock()) return false;
    StopNavigation();
    if (!IsSafeToChangeState()) return false;

    UpdateNavigation(true, deltaTime);
    RotateTowardsPlayer(deltaTime);
    if (explorer) explorer->SetRotation(Object().Rotation());
    return true;
}

void ZombieWalkingBase::OnPlayerReached(float deltaTime) {
    if (TakeStand(deltaTime)) Strike();
}

void ZombieWalkingBase::StrikeWhenFree() {
    if (!stateManager->IsLock()) Strike();
}

void ZombieWalkingBase::Strike() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    Attack(player ? Ref(player->Object()) : nullptr, ZombieModel::None);
}

// Obstacles

void ZombieWalkingBase::OnTriggerEnter(Ref<Collider> other) {
    if (isDeadAlready || !IsActing()) return;
    if (const Ref<ObstacleBase> obstacle = ObstacleOf(*other)) return AttackObstacle(obstacle);
    BreakThrough(other->Object(), Object());
}

// A zombie that met two obstacles at once, and has beaten down the second, does not enter the first again.
void ZombieWalkingBase::OnTriggerStay(Ref<Collider> other) {
    if (isDeadAlready || !IsActing() || IsHeldByObstacle()) return;
    if (const Ref<ObstacleBase> obstacle = ObstacleOf(*other); obstacle && obstacle->IsStanding())
        AttackObstacle(obstacle);
}

bool ZombieWalkingBase::IsHeldByObstacle() const { return curObs && curObs->IsStanding(); }

void ZombieWalkingBase::AttackObstacle(Ref<ObstacleBase> obs) {
    if (StopAtObstacle(obs)) Strike();
}

bool ZombieWalkingBase::StopAtObstacle(Ref<ObstacleBase> obs) {
    if (!obs->IsStanding()) return false;
    LeaveObstacle();
    stopbyobstacle = true;
    curObs = obs;
    obs->AddToStuckList(this);
    StopNavigation();
    return true;
}

void ZombieWalkingBase::LeaveObstacle() {
    if (curObs) curObs->RemoveFromStuckList(this);
    curObs = nullptr;
    stopbyobstacle = false;
}

void ZombieWalkingBase::ObstacleDown() {
    if (!stateManager) return;
    // A blow that is under way keeps its obstacle, so that it does not land on the player.
    if (stateManager->currentState != ZombieState::Attack) curObs = nullptr;
    stateManager->Move();
    if (ZOMBIE_TYPE() == ZombieModel::Boomer || ZOMBIE_TYPE() == ZombieModel::Toad) stopbyobstacle = false;
}

// Dying

void ZombieWalkingBase::Dead(ZombiePart part, AnimSkill skill, AnimStrength strength) {
    if (isDeadAlready) return;
    if (explorer) explorer->SetOn(false);
    ZombieBase::Dead(part, skill, strength);
}

bool ZombieWalkingBase::AwaitsDeathClip() {
    // A body that is shot apart is `ZOMBIE_DYING` before its kill is counted, and must stay until then.
    if (!isDeadAlready) return false;
    if (!isDestroying && Clock::GameTime() - timeDead > DeathClipPatience) DeadDone(0);
    return stateManager->currentState != ZombieState::Dead;
}

void ZombieWalkingBase::UpdateDying(std::optional<RagdollBoneType> bones) {
    const bool isFirstStep = stateManager->prevState != ZombieState::Dead;
    if (isFirstStep) {
        LeaveTheFight();
        if (bones && FallsAsRagdoll()) ApplyRagdoll(*bones);
        stateManager->prevState = ZombieState::Dead;
    }
    if (!Remains::BurstIfDestroyed(*this) && isFirstStep) Remains::BlowUpByMod(*this);
}

void ZombieWalkingBase::LeaveTheFight() {
    LeaveObstacle();
    StopNavigation();
}

/// A weak device builds a ragdoll only where no death clip would fit the pose.
bool ZombieWalkingBase::FallsAsRagdoll() const {
    using enum ZombieState;
    const ZombieState before = stateManager->prevState;
    return DeviceInfo::instance().performanceLevel != DeviceInfo::PerformanceLevel::Low || before == Appear ||
           before == StepUpFenceAndJump || before == ChangeState || isSpecicalState();
}

void ZombieWalkingBase::Despawn(bool force) {
    LeaveObstacle();
    ReturnExplorer();
    ZombieBase::Despawn(force);
}

}  // namespace game
