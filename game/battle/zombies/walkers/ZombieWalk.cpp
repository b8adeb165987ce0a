#include "game/battle/zombies/walkers/ZombieWalk.hpp"

#include "engine/core/Random.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/zombies/body/RagdollBoneType.hpp"
#include "game/battle/zombies/body/ZombieRagdoll.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/pool/ZombieWayPoint.hpp"
#include "game/battle/zombies/states/ZombieShieldStateManager.hpp"
#include "game/battle/zombies/states/ZombieWalkStateManager.hpp"

namespace game {
namespace {

constexpr float NarrowRadius = 0.3f, WideRadius = 0.4f;
/// Above this speed a walker needs the wide radius.
constexpr float ChargingSpeed = 2.5f;

/// So that zombies that come on together do not set off in step.
constexpr float LongestFirstDelay = 0.2f;
/// Seconds that it stands after it has got nowhere.
constexpr float StalledDelay = 0.5f;

constexpr float WayPointReach = 0.2f;
/// How far beyond its landing the explorer starts, and how far beyond the way point one that cannot jump comes down.
constexpr float LandingLead = 1, DropLength = 2;

// The box that shots look for first. It must hold the body wherever its clip takes that.
constexpr Vec3 BoxCentre{0, 1.05f, 0};
constexpr Vec3 UprightBox{1, 2, 1}, LyingBox{1, 2, 2}, FallingBox{1, 9, 1};

constexpr std::string_view FeetBone = "Bip001/Bip001 Footsteps";
constexpr Vec3 ShadowPlace{0, 0.05f, 0};
constexpr float GroundShadowHeight = 0.01f;
constexpr float ShadowDelay = 0.1f;

Vec3 BoxFor(AppearanceType appType) {
    if (appType == AppearanceType::Falldown) return FallingBox;
    return appType == AppearanceType::ClimbUp || appType == AppearanceType::CreepOut ? LyingBox : UprightBox;
}

/// Whether its clip begins some way off, behind a window or on top of something.
bool LeapsIn(AppearanceType appType) {
    using enum AppearanceType;
    return ZombieBase::isJumpWindowAppear(appType) || appType == Jump_Tube || appType == Jump_Container ||
           appType == Jump_Railing;
}

}  // namespace

float ZombieWalk::AGENT_RADIUS() const {
    const bool isCharging = IsAgentOn() && navAgent->speed > ChargingSpeed;
    return CarriesShield() || isCharging ? WideRadius : NarrowRadius;
}

bool ZombieWalk::CarriesShield() const { return zombieEquipment && zombieEquipment->hasShield; }

// Set-up and start

/// Falls once before its first life, which makes room on its bones while the battle still loads.
void ZombieWalk::OnCreate() {
    ZombieRagdoll rehearsal(*this, RagdollBoneType::HumanBone);
    rehearsal.CreateRagdoll();
    rehearsal.Cleanup();
}

void ZombieWalk::CacheStateManager() { SetStateManager<ZombieWalkStateManager>(); }

void ZombieWalk::AttachStateManager() {
    if (CarriesShield()) return SetStateManager<ZombieShieldStateManager>();
    CacheStateManager();
}

void ZombieWalk::PrepareEntrance(AppearanceType& appType) { CheckHideShadow(appType); }

void ZombieWalk::BeginAction(AppearanceType appType) {
    box = Get<Collider>();
    feet = Object().Child(FeetBone);
    moveDelay = Random::Shared().Real(0, LongestFirstDelay);
    justjumped = false;
    isUpdateColliderWhenAppear = LeapsIn(appType);
    ShapeBox(BoxFor(appType));

    BeginWalking(AnimationOf(appType));
    ApplyNextBehavior();
    Run(ShowShadowNextFrame());
}

void ZombieWalk::ChooseDestination() {
    if (!navAgent) return;
    if (curWayPoint) return navAgent->GoTo(curWayPoint->Position());
    navAgent->GoTo(curBehavior == ZombieBehavior::Move ? ShuffledTarget() : ShuffledDestination());
}

// One step

void ZombieWalk::ZombieUpdate(float deltaTime) {
    if (AwaitsDeathClip()) return;

    switch (stateManager->currentState) {
    case ZombieState::Idle: return UpdateIdle(deltaTime);
    case ZombieState::Move: return UpdateMove(deltaTime);
    case ZombieState::Attack: return UpdateAttack(deltaTime);
    case ZombieState::BeHit: return Recover();
    case ZombieState::Dead: return UpdateDying(RagdollBoneType::HumanBone);
    case ZombieState::ChangeState: return UpdateChangeState();
    case ZombieState::Appear: return UpdateAppear();
    case ZombieState::StepUpFenceAndJump: return MoveBoxToFeet();
    case ZombieState::JumpEnd: return UpdateJumpEnd();
    default: return;
    }
}

void ZombieWalk::UpdateIdle(float deltaTime) {
    if (HasJustAppeared()) ShapeBox(UprightBox);
    if (curBehavior == ZombieBehavior::Stand || isARBonus) return;
    if (IsHeldByObstacle() || HasVictim()) return StrikeWhenFree();
    if (IsAtBehaviourTarget()) return GoOnFromBehaviourTarget();
    if (IsPlayerInReach()) return OnPlayerReached(deltaTime);

    if (moveDelay > 0) {
        moveDelay -= deltaTime;
    } else if (IsSafeToChangeState()) {
        SetOff();
        // Here the explorer has nowhere to get ahead to, and only a walking zombie jumps.
        if (IsAtWayPoint()) Move();
    }
}

void ZombieWalk::UpdateMove(float deltaTime) {
    if (IsAtWayPoint()) {
        if (!CheckAndRotateToWayPoint(*curWayPoint, deltaTime)) JumpDown(*curWayPoint);
        return;
    }
    if (IsPlayerInReach()) return OnPlayerReached(deltaTime);

    KeepWalking();
    const bool neverStops = justjumped || stopbyobstacle;
    if (IsSafeToChangeState() && IsStopable(deltaTime) && !neverStops) return Rest(StalledDelay);
    if (IsAtBehaviourTarget()) return GoOnFromBehaviourTarget();
    UpdateNavigation(false, deltaTime);
}

void ZombieWalk::UpdateAttack(float deltaTime) {
    if (!IsHeldByObstacle() && !HasVictim()) RotateTowardsPlayer(deltaTime);
    RotateTowardsVictim(deltaTime);
}

void ZombieWalk::UpdateChangeState() {
    // The shield manager's only such state leads to crawling too.
    ShapeBox(LyingBox);
    PauseNavigation();
}

void ZombieWalk::UpdateAppear() {
    Recover();
    if (!isUpdateColliderWhenAppear || !feet) return;
    MoveBoxToFeet();
    if (shadow) shadow->SetPosition({feet->Position().x, GroundShadowHeight, feet->Position().z});
}

// Way points

bool ZombieWalk::IsAtWayPoint() const {
    if (!curWayPoint || !explorer) return false;
    // A way point on the very edge of a ledge lies beside the mesh: there the end of the way counts.
    const bool hasWholeWay = navAgent->Way() == WayState::Whole;
    const Vec3 end = hasWholeWay ? navAgent->Destination() : curWayPoint->Position();
    return glm::distance(explorer->Position(), end) <= WayPointReach;
}

void ZombieWalk::JumpDown(const SceneObject& wp) {
    if (stateManager->Id() != StateManagerID::Normal) return DropFrom(wp);

    stateManager->UnLock(AnimLock::BeHitting);
    stateManager->SetLock(AnimLock::Disappear);
    stateManager->currentState = ZombieState::StepUpFenceAndJump;
    stateManager->Write(AnimVar::CurrentStatus, ZombieState::StepUpFenceAndJump);
    const Ref<ZombieWayPoint> marker = wp.Get<ZombieWayPoint>();
    if (marker && marker->ActionType != WayPointAction::None)
        stateManager->Write(AnimVar::JumpType, NumberOf(marker->ActionType) + 1);
    navAgent->SetOn(false);
    isNavMoving = false;
}

/// A crawler and a shield bearer have no clip for the jump: the body slides down after its explorer.
void ZombieWalk::DropFrom(const SceneObject& wp) {
    PlaceExplorerNear(wp.Position() + wp.Forward() * DropLength);
    curWayPoint = nullptr;
    ChooseDestination();
}

void ZombieWalk::JumpEndTransform() {
    curWayPoint = nullptr;
    Object().SetPosition(FootPoint());
    if (explorer) PlaceExplorerNear(Object().Position() + Object().Forward() * LandingLead);
}

void ZombieWalk::UpdateJumpEnd() {
    justjumped = true;
    stateManager->currentState = ZombieState::Move;
    stateManager->Write(AnimVar::CurrentStatus, ZombieState::Move);
    ResumeNavigation();
    if (navAgent) navAgent->GoTo(ShuffledDestination());
    ShapeBox(UprightBox);
}

// Box and shadow

void ZombieWalk::ShapeBox(const Vec3& size) {
    if (!box) return;
    if (box->Size() != size) box->SetBox(size);
    if (box->Centre() != BoxCentre) box->SetCentre(BoxCentre);
}

Vec3 ZombieWalk::FootPoint() const { return feet ? feet->Position() : ZombieBase::FootPoint(); }

void ZombieWalk::MoveBoxToFeet() {
    if (box && feet) box->SetCentre(Object().ToLocal(feet->Position() + BoxCentre));
}

void ZombieWalk::CheckHideShadow(AppearanceType apptype) {
    if (!shadow) return;
    shadow->SetLocalPosition(ShadowPlace);
    shadow->SetOn(!LeapsIn(apptype));
}

Routine ZombieWalk::ShowShadowNextFrame() {
    co_await Seconds(ShadowDelay);
    if (shadow) shadow->SetOn(true);
}

}  // namespace game
