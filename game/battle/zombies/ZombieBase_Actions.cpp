#include "engine/core/Clock.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/obstacles/ObstacleBase.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

constexpr float ThrowingRange = 10;
constexpr float CrawlerPace = 0.3f;
constexpr float FrozenPace = 0.01f;

AnimAttackType AnyAttackOf(AnimAttackType first, AnimAttackType last) {
    return static_cast<AnimAttackType>(Random::Shared().Between(NumberOf(first), NumberOf(last)));
}

AnimAttackType UprightAttack(bool hasLeftArm, bool hasRightArm) {
    using enum AnimAttackType;
    if (!hasLeftArm && !hasRightArm) return Head;
    return AnyAttackOf(hasLeftArm ? LeftHandDown : RightHandDown, hasRightArm ? RightHandUp : LeftHandUp);
}

/// A crawler's first clip strikes with the left arm, its second with the right.
AnimAttackType CrawlingAttack(bool hasLeftArm, bool hasRightArm) {
    using enum AnimAttackType;
    if (hasLeftArm && hasRightArm) return AnyAttackOf(LeftHandDown, LeftHandUp);
    return hasLeftArm ? LeftHandDown : LeftHandUp;
}

}  // namespace

// Requests to its state manager

bool ZombieBase::IsSafeToChangeState() const {
    return !beingFrozen && !beingSlow && !TutorialManager::AreZombiesHeld();
}

void ZombieBase::Idle() {
    if (stateManager) stateManager->Idle();
}

void ZombieBase::Move() {
    if (stateManager) stateManager->Move();
}

void ZombieBase::Jump() {
    if (stateManager) stateManager->Jump();
}

void ZombieBase::Throw() {
    if (stateManager) stateManager->Throw(AnimAttackType::LeftHandDown);
}

void ZombieBase::Buff() {
    if (stateManager) stateManager->Buff(AnimAttackType::LeftHandDown);
}

void ZombieBase::UnlockBeHit() {
    if (stateManager) stateManager->UnLock(AnimLock::BeHitting);
}

void ZombieBase::Appear(AnimAppearType apType) {
    if (!stateManager) return;
    stateManager->Appear(apType);
    Object().SetPosition(zombieStartPos);
    Object().SetEuler({0, zombieRotateY, 0});
}

void ZombieBase::PlayShieldAnimation(ShieldAnimation anim, float speed) {
    if (HasShield()) zombieEquipment->PlayShieldAnimation(anim, speed);
}

// Attacking

void ZombieBase::Attack(Ref<SceneObject> obstacleObject, ZombieModel model) {
    if (stateManager) stateManager->Attack(ChooseAttack());
    SoundManager::instance()->ZombieAttack(obstacleObject, model);
}

AnimAttackType ZombieBase::ChooseAttack() const {
    using enum AnimAttackType;
    const bool hasLeftArm = curLArmHP >= 1, hasRightArm = curRArmHP >= 1;
    switch (stateManager->Id()) {
    case StateManagerID::Normal: return CanAttackByStick() ? RightHandStick : UprightAttack(hasLeftArm, hasRightArm);
    case StateManagerID::Crawl: return CrawlingAttack(hasLeftArm, hasRightArm);
    case StateManagerID::Boss: return AnyAttackOf(LeftHandDown, LeftHandUp);
    case StateManagerID::Butcher: return AnyAttackOf(Knife1, Knife2);
    case StateManagerID::Dog:
    case StateManagerID::Boomer:
    case StateManagerID::Toad: return Head;
    case StateManagerID::Scientist: return Throw_Poison;
    default: return LeftHandDown;
    }
}

void ZombieBase::AttackDone() {
    if (isDespawned()) return;
    if (curObs) {
        if (curObs->IsStanding()) return curObs->AttackByZombie(damage);
        curObs = nullptr;
    } else if (curBehavior == ZombieBehavior::Attack && curVictim) {
        curVictim->DecreaseHP(damage, this);
    } else if (const Ref<PlayerController> player = ZSystem::instance()->player) {
        player->BeHit(damage, ZombieModel::None, this);
    }
}

bool ZombieBase::CanThrow() const { return HasAllLimbs() && DistanceToPlayer() < ThrowingRange; }

// Speeds

void ZombieBase::SetMoveSpeed(float newSpeed) {
    if (!IsInitialized()) return;
    moveSpeed = newSpeed;
    if (stateManager) stateManager->SetMoveSpeed(newSpeed);
    OnSpeedChanged.Raise();
}

void ZombieBase::TakeUpLastingSpeed() {
    if (IsSafeToChangeState()) SetMoveSpeed(LastingSpeed());
}

void ZombieBase::SetMoveSpeedFactor(float factor) {
    angerPace = factor;
    TakeUpLastingSpeed();
}

void ZombieBase::SlowDown() {
    legPace = CrawlerPace;
    TakeUpLastingSpeed();
}

void ZombieBase::SetAnimationSpeed(float animSp) {
    moveSpeed = LastingSpeed() * animSp;
    SetMoveSpeed(moveSpeed);
    if (stateManager) stateManager->SetAnimationSpeed(animSp);
}

void ZombieBase::SetSlowMotion(float animSp) {
    beingSlow = true;
    SetAnimationSpeed(animSp);
    if (isDestroying) DestroyedMe(timeDestroying + Gameplay::instance()->timePow);
}

void ZombieBase::ResumeSlowMotion() {
    if (!beingFrozen) SetAnimationSpeed(1);
    beingSlow = false;
}

void ZombieBase::FreezeZombie() {
    if (!beingSlow) SetAnimationSpeed(FrozenPace);
    beingFrozen = true;
}

void ZombieBase::UnfreezeZombie() {
    beingFrozen = false;
    if (!beingSlow) SetAnimationSpeed(1);
}

// Where it stands

Vec3 ZombieBase::FootPoint() const { return Object().Position(); }

float ZombieBase::DistanceToPlayer() const {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    return player ? glm::distance(player->Object().Position(), Object().Position())
                  : std::numeric_limits<float>::infinity();
}

void ZombieBase::RotateTowards(const Vec3& dir, float rot_speed, float minAngle) {
    const Quat present = Object().Rotation(), wanted = Facing(dir);
    if (Angle(present, wanted) < minAngle) return;
    Object().SetEuler({0, ToEuler(Slerp(present, wanted, Clock::FixedStep() * rot_speed)).y, 0});
}

bool ZombieBase::isBehindWall(Ref<SceneObject> eye) const {
    if (!headCollider) return true;
    const Vec3 toHead = headCollider->Object().Position() - eye->Position();
    const float distance = glm::length(toHead);
    const std::optional<Hit> wall = Physics::CastRay(eye->Position(), toHead, distance, GlobalLayersMask::GroundMask);
    return wall && wall->distance < distance;
}

}  // namespace game
