#include "game/battle/zombies/fliers/ZombieDesmodus.hpp"

#include "engine/core/Clock.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunType.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/RouteManagers.hpp"
#include "game/battle/zombies/Remains.hpp"
#include "game/battle/zombies/body/RagdollBoneType.hpp"
#include "game/battle/zombies/fliers/ZombieDesmodusStateManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

// Distances from the player's eye.
constexpr float BiteRange = 3, TooClose = 2.5f, AvoidDistance = 5;
constexpr float HoverSeconds = 3;
/// The share of its speed with which it follows and backs off.
constexpr float HoverPace = 0.5f;

constexpr float BatDeathPush = 6000, SlowedBatDeathPush = 600;
/// The share of the gun's force that pushes a bat which dies in a special state.
constexpr float LimpPushShare = 0.01f;

/// The box that shots look for first.
struct BatBox {
    Vec3 centre, size;
};
constexpr BatBox LargeBatBox{{0, 0.25f, 0}, {1, 0.6f, 1.5f}}, SmallBatBox{{0, 0.1f, 0.7f}, {1, 0.8f, 2.6f}};

}  // namespace

// Set-up and start

void ZombieDesmodus::SetRoute(int index) { route = FlyRouteManager::instance()->GetRoute(index); }

void ZombieDesmodus::CacheStateManager() { SetStateManager<ZombieDesmodusStateManager>(); }

void ZombieDesmodus::AttachStateManager() {
    CacheStateManager();
    const BatBox& shape = Object().LocalScale().x > 1 ? LargeBatBox : SmallBatBox;
    const Ref<Collider> box = Get<Collider>();
    box->SetBox(shape.size);
    box->SetCentre(shape.centre);
}

void ZombieDesmodus::EnterRoute() {
    Object().SetPosition(route->GetPositionOnRoute(0));
    Move();
    SetCollidersInAR(true);
}

void ZombieDesmodus::SetCollidersInAR(bool on) {
    if (ZSystem::instance()->missiontype != MissionType::AR) return;
    for (const Ref<Collider> collider : Object().AllBelow<Collider>(Which::Any)) collider->SetOn(on);
}

// Flying

void ZombieDesmodus::UpdateBehaviour() {
    switch (stateManager->currentState) {
    case ZombieState::Idle: return targetReached ? OnPlayerReached() : Move();
    case ZombieState::Move: return UpdateMove();
    case ZombieState::Attack: return UpdateAttack();
    case ZombieState::Dead: return UpdateDead();
    default: return;
    }
}

void ZombieDesmodus::UpdateMove() {
    if (isAnimPause) return;
    if (IsOnRoute()) {
        FollowRoute();
        if (!IsOnRoute()) Arrive();
    } else if (targetReached) {
        // Ice or a slow motion refused its first bite; without another try it would hover for good.
        OnPlayerReached();
    } else if (moveSubstate == MOVE_SUBSTATE::AVOID) {
        Avoid();
    } else if (moveSubstate == MOVE_SUBSTATE::FOLLOW) {
        Follow();
    }
}

void ZombieDesmodus::Avoid() {
    Object().SetRotation(Facing(-WayToPlayer()));
    if (DistanceToPlayer() < AvoidDistance)
        return Object().SetPosition(Object().Position() - Normalised(LevelWayToPlayer()) * HoverStep());
    idleDelayCounter = 0;
    moveSubstate = MOVE_SUBSTATE::FOLLOW;
}

void ZombieDesmodus::Follow() {
    if (idleDelayCounter > 0) {
        idleDelayCounter -= Clock::FrameTime();
        return;
    }
    Object().SetRotation(Facing(WayToPlayer()));
    if (DistanceToPlayer() <= BiteRange) return Arrive();
    const Vec3 place = Object().Position();
    Object().SetPosition(Towards(place, place + LevelWayToPlayer(), HoverStep()));
}

float ZombieDesmodus::HoverStep() const { return HoverPace * moveSpeed * Clock::FrameTime(); }

Vec3 ZombieDesmodus::WayToPlayer() const { return Player().Object().Position() - Object().Position(); }

// Biting

void ZombieDesmodus::Arrive() {
    targetReached = true;
    OnPlayerReached();
}

void ZombieDesmodus::UpdateAttack() {
    Object().SetRotation(Facing(WayToPlayer()));
    if (DistanceToPlayer() > BiteRange) {
        idleDelayCounter = HoverSeconds;
        BreakOff(MOVE_SUBSTATE::FOLLOW);
    } else if (DistanceToPlayer() < TooClose) {
        BreakOff(MOVE_SUBSTATE::AVOID);
    }
}

void ZombieDesmodus::BreakOff(MOVE_SUBSTATE next) {
    moveSubstate = next;
    targetReached = false;
    Idle();
}

// Dying

void ZombieDesmodus::BeHitDelay(Vec3 pointHit, Vec3 dir, ShowHPType showHpType, std::vector<ZombiePart>& beHitPart) {
    if (!isDead() || isDeadByIceExplosion()) return ZombieBase::BeHitDelay(pointHit, dir, showHpType, beHitPart);

    EndSkillEffects();
    ChooseDeathPush(pointHit, dir);
    if (showHpType == ShowHPType::Total && !isDeadAlready) QueueHealthBar(0);
    Dead(beHitPart.empty() ? ZombiePart::None : beHitPart.back(), AnimSkill::None, AnimStrength::Normal);
    beHitPart.clear();
    saveOldHPBulletHit = curTotalHP;
}

void ZombieDesmodus::ChooseDeathPush(const Vec3& pointHit, const Vec3& dir) {
    const UpgradeWeaponRecord& gun = *Player().gun->gunConfig;
    const Vec3 way = Normalised(dir);
    const bool isBlownAway = Allows(myRagdollState, RagdollState::DeadByShortGun) &&
                             gun.gunType == NumberOf(GunType::ShotGun) && DistanceToPlayer() <= gun.ragdollDistance;
    if (GoesLimp()) {
        SetDeathPush(way * gun.ragdollForce * LimpPushShare, pointHit);
    } else if (isBlownAway) {
        SetDeathPush(PushAlong(dir, gun.ragdollForce), pointHit);
    } else if (Allows(myRagdollState, RagdollState::DeadNormally)) {
        SetDeathPush(way * (beingSlow ? SlowedBatDeathPush : BatDeathPush), pointHit - way);
    }
}

void ZombieDesmodus::UpdateDead() {
    const bool isFirstFrame = std::exchange(stateManager->prevState, ZombieState::Dead) != ZombieState::Dead;
    if (isFirstFrame) {
        ApplyRagdoll(RagdollBoneType::Desmodus);
        SetCollidersInAR(false);
    }
    if (!Remains::BurstIfDestroyed(*this) && isFirstFrame) Remains::BlowUpByMod(*this);
}

}  // namespace game
