#include "game/battle/zombies/specials/ZombieScientist.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/body/RagdollBoneType.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/battle/zombies/specials/ZombieScientistStateManager.hpp"

namespace game {
namespace {

constexpr std::string_view FlaskPath = "Prefab/ObjectThrow/Z_Scientist_Poison";
constexpr int BurstsMadeAhead = 5, SplashesMadeAhead = 3;
constexpr float SecondsToBurst = 1.25f;

constexpr float SecondsBetweenLooks = 0.5f;
/// The radius of the free way that it needs between its head and the player's eye.
constexpr float ClearanceOfSight = 0.5f;
/// From this far above the player it throws without an arc.
constexpr float HeightOfFlatThrows = 0.5f;

/// Degrees that it may be off without turning, and the share of the rest that it makes up in a second.
constexpr float AimPlay = 5, AimRate = 10;

}  // namespace

void ZombieScientist::Describe(ClassList<ZombieScientist>& it) {
    FIELDS(leftHand, poisonPos, boomExplore, poisonExplore, FullModel, HalfModel);
    METHODS(Explose);
}

// Set-up and start

void ZombieScientist::OnCreate() {
    EffectPoolManager::instance()->InitOneTime(boomExplore, BurstsMadeAhead);
    EffectPoolManager::instance()->InitOneTime(poisonExplore, SplashesMadeAhead);
}

void ZombieScientist::CacheStateManager() { SetStateManager<ZombieScientistStateManager>(); }

void ZombieScientist::AttachStateManager() {
    CacheStateManager();
    // Its machine is not reset between lives, and the last may have ended in slow motion.
    stateManager->SetAnimationSpeed(1);
}

void ZombieScientist::PrepareEntrance(AppearanceType& appType) {
    if (appType != AppearanceType::ClimbUp) appType = AppearanceType::Normal;
}

void ZombieScientist::BeginAction(AppearanceType appType) {
    isSeePlayer = false;
    goPoisons.Fill(FlaskPath, NUMBER_OF_POISON);
    ShowWhole(true);
    BeginThrowing(AnimationOf(appType));
}

// Walking

void ZombieScientist::InitNavigation() {
    if (attackAfterAppear) return BorrowExplorer(Object().Position());
    ZombieThrower::InitNavigation();
}

void ZombieScientist::ChooseDestination() {
    if (navAgent) navAgent->GoTo(OriginalDestination());
}

void ZombieScientist::RotateTowardsPlayer(float deltaTime) {
    Vec3 way = OriginalDestination() - Object().Position();
    way.y = 0;
    if (Angle(way, Object().Forward()) <= AimPlay) return;
    Object().SetRotation(Slerp(Object().Rotation(), Facing(way), deltaTime * AimRate));
    if (explorer) explorer->SetRotation(Object().Rotation());
}

void ZombieScientist::CallOnMissPartChange() {
    if (!attackAfterAppear) ResumeNavigation();
    ZombieThrower::CallOnMissPartChange();
}

void ZombieScientist::UpdateIdle(float deltaTime) {
    if (IsHeldByObstacle()) return StrikeWhenFree();
    if (IsExplorerInReach()) return OnPlayerReached(deltaTime);
    if (!IsSafeToChangeState() || !CanThrow()) return WaitOrSetOff(deltaTime);

    ThrowPoison();
    if (!attackAfterAppear) UpdateNavigation(true, deltaTime);
    PauseNavigation();
}

void ZombieScientist::UpdateMove(float deltaTime) {
    if (!isSeePlayer && glm::distance(explorer->Position(), OriginalDestination()) <= distance) CheckSeePlayer();
    if (IsExplorerInReach()) return OnPlayerReached(deltaTime);
    if (ShouldStop(deltaTime)) return Rest(MOVE_DELAY_PERIOD);
    if (attackAfterAppear) return;

    KeepWalking();
    UpdateNavigation(false, deltaTime);
}

// Sight

void ZombieScientist::CheckSeePlayer() {
    if (Clock::GameTime() <= lastTimeCheckSeePlayer) return;
    lastTimeCheckSeePlayer = Clock::GameTime() + SecondsBetweenLooks;
    isSeePlayer = !IsSightBlocked();
}

bool ZombieScientist::IsSightBlocked() const {
    const Vec3 eye = Player().mainCamera->Object().Position();
    const Vec3 toHead = headCollider->Object().Position() - eye;
    return Physics::CastSphere(eye, ClearanceOfSight, toHead, glm::length(toHead), GlobalLayersMask::GroundMask)
        .has_value();
}

// The flasks

void ZombieScientist::SetSlowMotion(float animSp) {
    ZombieThrower::SetSlowMotion(animSp);
    goPoisons.SlowMotion(animSp);
}

void ZombieScientist::ResumeSlowMotion() {
    ZombieThrower::ResumeSlowMotion();
    goPoisons.SlowMotion(1);
}

void ZombieScientist::ThrowPoison() { stateManager->Throw(AnimAttackType::Throw_Poison); }

void ZombieScientist::AttackDone() {
    if (isDeadAlready || isDespawned()) return;
    goPoisons.InHand() ? ShootPoison() : PreparePoison();
}

void ZombieScientist::PreparePoison() {
    goPoisons.TakeUp(*this, leftHand);
    goPoisons.InHand()->Object().SetLocalPosition(poisonPos);
}

void ZombieScientist::ShootPoison() {
    // The flask keeps its arc for other throws: in another life the scientist may stand on the ground.
    OBThrowByZombie& flask = *goPoisons.InHand();
    const float usualArc = flask.amountY;
    if (Object().Position().y - OriginalDestination().y > HeightOfFlatThrows) flask.amountY = 0;
    goPoisons.Throw(*this);
    flask.amountY = usualArc;
}

// Its death

void ZombieScientist::UpdateDead() {
    if (stateManager->prevState != ZombieState::Dead) HideAllPoisions();
    UpdateDying(RagdollBoneType::HumanBone);
}

void ZombieScientist::Explose() { Run(ExploseDelay(SecondsToBurst)); }

Routine ZombieScientist::ExploseDelay(float time) {
    co_await Seconds(time);
    if (isDespawned()) co_return;
    const Vec3 scale = Object().Scale();
    const Vec3 place = Object().Position() + Axis::Up * (scale.x / 2);
    if (const Ref<SceneObject> burst = EffectPoolManager::instance()->SpawnEff(boomExplore, place))
        burst->SetScale(scale);
    ShowWhole(false);
}

void ZombieScientist::ShowWhole(bool isWhole) {
    FullModel->SetOn(isWhole);
    HalfModel->SetOn(!isWhole);
}

void ZombieScientist::Despawn(bool force) {
    // It can be taken away alive, with a flask in its hand or in the air.
    HideAllPoisions();
    HalfModel->SetOn(false);
    ZombieThrower::Despawn(force);
}

}  // namespace game
