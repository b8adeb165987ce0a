#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/AutoTargetCrosshair.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/scene/ZEnvironment.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float SecondsBetweenLocks = 0.1f;
constexpr float AimLineStart = 2;  ///< before the camera
constexpr ZombiePart LockableParts = ZombiePart::BodyUpper | ZombiePart::Enviroment | ZombiePart::Stone;

/// Whether the zombie or the object that this part belongs to is done for.
bool IsPartsOwnerGone(const ZombiePartDetectOnHit& part) {
    if (const Ref<OBThrowByZombie> thrown = part.Object().InParents<OBThrowByZombie>(); thrown && thrown->Destroyed())
        return true;
    if (const Ref<ControlDynamicObject> object = part.Get<ControlDynamicObject>(); object && object->Destroyed())
        return true;
    return part.Zombie() && part.Zombie()->isDead();
}

/// None for a stone, which names its thrower.
Ref<ZombieBase> ZombieOf(const ZombiePartDetectOnHit& part) {
    return part.part == ZombiePart::Stone ? nullptr : part.Zombie();
}

/// How far it is from the middle of the view. A zombie also counts by its head: at arm's length its face fills the
/// ring, and its chest lies below that.
float DegreesOff(const ZombiePartDetectOnHit& part, const SceneObject& camera) {
    const auto degreesTo = [&](const ZombiePartDetectOnHit& aim) {
        return Angle(camera.Forward(), aim.Object().Position() - camera.Position());
    };
    const Ref<ZombieBase> zombie = ZombieOf(part);
    return zombie && zombie->headPart ? std::min(degreesTo(part), degreesTo(*zombie->headPart)) : degreesTo(part);
}

/// Any part but the head, by even chances; the head of a zombie that has no other.
Ref<ZombiePartDetectOnHit> DrawPartBelowHead(const ZombieBase& zombie) {
    const auto partBelowHead = [&](Ref<FastCollider> shape) -> Ref<ZombiePartDetectOnHit> {
        const Ref<ZombiePartDetectOnHit> part = shape ? shape->Get<ZombiePartDetectOnHit>() : nullptr;
        return part != zombie.headPart ? part : nullptr;
    };
    const auto count = std::ranges::count_if(zombie.fastColliders,
                                             [&](Ref<FastCollider> shape) { return bool(partBelowHead(shape)); });
    int drawn = Random::Shared().Below(static_cast<int>(count));
    for (const Ref<FastCollider> shape : zombie.fastColliders)
        if (partBelowHead(shape) && drawn-- == 0) return partBelowHead(shape);
    return zombie.headPart;
}

}  // namespace

// ---- Locking

void Gunfire::UpdateAutoAim() {
    if (!gunConfigCur || static_cast<GunType>(gunConfigCur->gunType) != GunType::AutoAim) return;
    if (!ZSystem::instance()->isGameStarted) return;

    myTime += Clock::FrameTime();
    if (myTime >= SecondsBetweenLocks) {
        myTime = 0;
        FindShapesInView();
        if (shapesInView.empty()) return VisibleAllTarget();
        DropLostTargets();
        ListCandidates();
        LockNearestCandidates();
    }
    for (const Ref<AutoTargetCrosshair> mark : autoTargetCrosshair) mark->UpdateTargetPosition();
}

/// Of the zombies' chests, the scene's explosive objects and what a boss has thrown, those near the line of sight.
void Gunfire::FindShapesInView() {
    const Ref<ZSystem> hub = ZSystem::instance();
    headParts.clear();
    for (const Ref<ZombieBase> zombie : hub->zombilePool->Zombies())
        if (!zombie->isDeadAlready && zombie->bodyPart) headParts.push_back(zombie->bodyPart->fastCollider);
    for (const Ref<FastCollider> shape : ZEnvironment::instance()->fastColliderSpawned) headParts.push_back(shape);
    if (hub->boss) {
        for (const Ref<SceneObject> thrown : hub->boss->ThrownObjects())
            if (thrown && thrown->IsActive()) headParts.push_back(thrown->Below<FastCollider>(Which::Active));
    }

    const Vec3 forward = Player().getPlayerDirection();
    const Vec3 from = Player().mainCamera->Object().Position() + forward * AimLineStart;
    shapesInView.clear();
    pointsInView.clear();
    ZUtil::GetColForGun(from, from + forward * lenghtTest, headParts, gunConfigCur->radius_Cast(), pointsInView,
                        shapesInView);
}

void Gunfire::DropLostTargets() {
    for (std::size_t index = listTarget.size(); index-- > 0;) {
        const Ref<FastCollider> shape = listTarget[index];
        const Ref<ZombiePartDetectOnHit> part = shape ? shape->Get<ZombiePartDetectOnHit>() : nullptr;
        if (part && (IsPartsOwnerGone(*part) || !IsAmong(shape, shapesInView))) ReleaseTarget(shape);
    }
    std::erase_if(listTarget, [](Ref<FastCollider> shape) { return !shape; });
}

void Gunfire::ListCandidates() {
    const SceneObject& camera = Player().mainCamera->Object();
    dicIndexDistance.clear();
    for (const Ref<FastCollider> shape : shapesInView) {
        const Ref<ZombiePartDetectOnHit> part = shape->Get<ZombiePartDetectOnHit>();
        if (!part || !HasAny(part->part, LockableParts) || IsPartsOwnerGone(*part)) continue;
        if (DegreesOff(*part, camera) > gunConfigCur->angle) {
            ReleaseTarget(shape);
        } else if (!IsAmong(shape, listTarget)) {
            dicIndexDistance.push_back({shape, glm::distance(shape->Object().Position(), camera.Position())});
        }
    }
}

/// A target for which no mark is free is locked all the same.
void Gunfire::LockNearestCandidates() {
    while (listTarget.size() < gunConfigCur->bulletCount && !dicIndexDistance.empty()) {
        const auto nearest =
            std::min_element(dicIndexDistance.rbegin(), dicIndexDistance.rend(),
                             [](const Candidate& a, const Candidate& b) { return a.distance < b.distance; });
        listTarget.push_back(nearest->shape);
        dicIndexDistance.erase(std::next(nearest).base());

        const auto mark =
            std::ranges::find_if(autoTargetCrosshair, [](Ref<AutoTargetCrosshair> one) { return one->isFree(); });
        if (mark != autoTargetCrosshair.end())
            (*mark)->SetTarget(listTarget.back(), static_cast<int>(listTarget.size()) - 1);
    }
}

void Gunfire::ReleaseTarget(Ref<FastCollider> shape) {
    for (const Ref<AutoTargetCrosshair> mark : autoTargetCrosshair) mark->DisableTarget(shape);
    std::erase(listTarget, shape);
}

void Gunfire::VisibleAllTarget() {
    while (!listTarget.empty()) ReleaseTarget(listTarget.back());
}

// ---- Firing

/// Every target gets as many missiles as the others, so there may be more than the gun's count. No missile misses its
/// target, so the shot is a hit as soon as one is locked.
bool Gunfire::FireDoneAutoAim(const Shot& shot) {
    Player().lastAct = LastAction::FireAIM;
    Shot scattered = shot;
    scattered.to = RandomPoint(shot.from, shot.to, gunConfigCur->angle);
    if (listTarget.empty()) {
        BulletFreeHit(scattered);
        return false;
    }

    for (std::size_t sent = 0; sent < gunConfigCur->bulletCount; sent += listTarget.size()) {
        for (const Ref<FastCollider> shape : listTarget) {
            if (const Ref<ZombiePartDetectOnHit> part = shape ? shape->Get<ZombiePartDetectOnHit>() : nullptr)
                SendMissile(*part, shot.freezeBySkin);
        }
    }
    return true;
}

void Gunfire::SendMissile(ZombiePartDetectOnHit& locked, bool freezeBySkin) const {
    Ref<ZombiePartDetectOnHit> goal;
    if (const Ref<ZombieBase> zombie = ZombieOf(locked))
        goal = percentAutoAimHitHead > Random::Shared().Below(100) ? zombie->headPart : DrawPartBelowHead(*zombie);
    if (!goal) goal = &locked;
    Gun().AutoAimEffectMove(goal, goal->Object().Position(), freezeBySkin);
}

// ---- The first wave of an AR battle, in which every zombie is marked

void Gunfire::AddTargetCrosshair(int uuid, Ref<FastCollider> capsule) {
    Ref<AutoTargetCrosshair>& mark = zombieListWithTargetCrosshair[uuid];
    if (!mark) {
        mark = Scenes::Copy(Ref(&targetCrosshairTemplate->Object()), targetCrosshairParent)->Get<AutoTargetCrosshair>();
        mark->Object().SetOn(true);
    }
    mark->SetTarget(capsule, 0);
}

void Gunfire::UpdateTargetCrosshairForFirstARWave() {
    if (ZSystem::instance()->missiontype != MissionType::AR) return;
    targetCrosshairParent->SetOn(Gameplay::instance()->GetCurrentWave() == 0);
    if (!targetCrosshairParent->IsOn()) return;
    for (const auto& [uuid, mark] : zombieListWithTargetCrosshair) mark->UpdateTargetPosition();
}

}  // namespace game
