#include "engine/core/Clock.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/BulletHitEvent.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/luckygift/LuckyGiftController.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/scene/EffectPoolManager.hpp"
#include "game/battle/scene/LighttingEffect.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr int MostBleedingsOfShot = 3;

std::optional<Hit> CastAtScenery(const Vec3& from, const Vec3& direction) {
    using namespace GlobalLayersMask;
    return Physics::CastRay(from, direction, Physics::Far, DynamicObjectMask | ObstacleMask | GroundMask);
}

Ref<ControlDynamicObject> DestructibleOf(const ZombiePartDetectOnHit& part) {
    return part.part == ZombiePart::Enviroment ? part.Get<ControlDynamicObject>() : nullptr;
}

/// False when the zombie is immune. The launcher's shot hurts by its blast, and only a troll by its impact too.
bool HurtPart(ZombieBase& zombie, ZombiePartDetectOnHit& part, const Vec3& point, const Vec3& way, GunType gunType,
              bool freezeBySkin) {
    const bool hurts = gunType != GunType::MiniGrenades || zombie.GetZombieType() == ZombieModel::Troll;
    if (hurts && !part.BeHit(point, way, freezeBySkin)) {
        ControlEffectObject::HitProtectedZombie(zombie.Object(), point);
        SoundManager::instance()->PlayAudio2D(EffectID::TrollProtected);
        return false;
    }
    SoundManager::instance()->ZombieBeHit(part.part, zombie.GetZombieType());
    return true;
}

}  // namespace

// ---- Zombies

bool MainUIEvent::BulletHitZombie(GunType gunType, Ref<ZombiePartDetectOnHit> part, const Vec3& point, const Vec3& to,
                                  const Vec3& from, std::vector<Ref<SceneObject>>* alreadyHit, float trailSize,
                                  int order, bool freezeBySkin) {
    if (!part || HitThingWithPart(*part, point, gunType, trailSize, order)) return false;
    if (alreadyHit) {
        if (IsAmong(part->zombieRoot, *alreadyHit)) return false;
        alreadyHit->push_back(part->zombieRoot);
    }

    const Ref<ZombieBase> zombie = part->Zombie();
    const bool isAlive = zombie && !zombie->isDeadAlready;
    const bool isImmune = isAlive && !HurtPart(*zombie, *part, point, to - from, gunType, freezeBySkin);
    if (!isImmune) ShowHitOnZombie(part, point, gunType);
    if (trailSize != 0 && gunConfigCur->idItem != GunInfos::SmokeTrailGun) DrawBullet(point, trailSize, order);
    return isAlive && zombie->isDead();
}

/// Thrown and destructible objects carry a part too. False for any other part.
bool MainUIEvent::HitThingWithPart(ZombiePartDetectOnHit& part, const Vec3& point, GunType gunType, float trailSize,
                                   int order) {
    if (HitThrownObject(part, point)) {
        if (trailSize != 0) DrawBullet(point, trailSize, order);
        return true;
    }
    const Ref<ControlDynamicObject> object = DestructibleOf(part);
    if (!object) return false;
    object->BeHit(point, gunType);
    if (gunType != GunType::AutoAim) DrawBullet(point, trailSize, order);
    return true;
}

/// False for the part of anything else.
bool MainUIEvent::HitThrownObject(const ZombiePartDetectOnHit& part, const Vec3& point) {
    const Ref<OBThrowByZombie> thrown =
        part.part == ZombiePart::Stone ? part.Object().InParents<OBThrowByZombie>() : nullptr;
    if (!thrown) return false;
    bool isCrit = false;
    const int damage = Gun().GetDamage(isCrit);
    thrown->Behit(point, damage, isCrit);
    return true;
}

void MainUIEvent::StrikeWithLightning(ZombiePartDetectOnHit& link, bool freezeBySkin) {
    using enum ZombiePart;
    const Vec3 point = link.Object().Position();
    if (HitThrownObject(link, point)) return;
    if (const Ref<ControlDynamicObject> object = DestructibleOf(link)) return object->BeHit(point, GunType::Lightning);
    if (!IsAmong(link.part, std::array{None, Stone, Enviroment, Pumpkin})) link.BeHit(point, {}, freezeBySkin);
}

void MainUIEvent::ShowHitOnZombie(Ref<ZombiePartDetectOnHit> part, const Vec3& point, GunType gunType) {
    if (!showHitEffects) return;
    if (Bleeding* bleeding = BleedingOf(part->zombieRoot)) {
        if (bleeding->count >= MostBleedingsOfShot) return;
        ++bleeding->count;
        ZombieEffect::instance()->PlayEffectByPart(point, part->part, part);
    } else if (gunType != GunType::AutoAim && gunType != GunType::MiniGrenades) {
        Run(PlayHitEffectDelay(point, part));
    }
}

/// By the end of the frame it is known whether the shot is replayed, which shows its own blood.
Routine MainUIEvent::PlayHitEffectDelay(Vec3 point, Ref<ZombiePartDetectOnHit> part) {
    co_await EndOfFrame();
    if (!part || Gameplay::instance()->playingLastShotSniperStep != ReplayStep::None) co_return;
    ZombieEffect::instance()->PlayEffectByPart(point, part->part, part);
    if (!BleedingOf(part->zombieRoot)) listPlayEff.push_back({part->zombieRoot});
}

MainUIEvent::Bleeding* MainUIEvent::BleedingOf(Ref<SceneObject> zombieRoot) {
    for (Bleeding& bleeding : listPlayEff)
        if (bleeding.zombieRoot == zombieRoot) return &bleeding;
    return nullptr;
}

// ---- Everything else

void MainUIEvent::BulletFreeHit(const BulletHit& hit, GunType gunType, float trailSize, float raycastLength,
                                int order) {
    if (!hit.hitObject) return;
    if (const Ref<FastCollider> shape = hit.hitObject->Get<FastCollider>()) {
        shape->BeHit(hit);
        return DrawBullet(hit.hitPosition, gunConfigCur->trailSize, 0);
    }
    HitScenery(*hit.hitObject, hit.hitPosition, gunType, trailSize, raycastLength, order);
}

void MainUIEvent::BulletFreeHit(const Vec3& from, const Vec3& direction, GunType gunType, float trailSize, int order) {
    Gameplay::instance()->IsFullAccuracy = false;
    if (const std::optional<Hit> hit = CastAtScenery(from, direction))
        HitScenery(hit->collider->Object(), hit->point, gunType, trailSize, hit->distance, order);
}

void MainUIEvent::HitScenery(SceneObject& object, const Vec3& point, GunType gunType, float trailSize, float length,
                             int order) {
    if (const Ref<ControlDynamicObject> destructible = object.Get<ControlDynamicObject>()) {
        destructible->BeHit(point, gunType);
    } else if (const Ref<LuckyGiftController> gift = object.Get<LuckyGiftController>()) {
        gift->BeHit(point, gunType);
    } else if (const Ref<ControlEffectObject> surface = object.Get<ControlEffectObject>()) {
        surface->BeHit(point, gunType, length);
        BulletHitEvent{point}.SendTo(object);
    } else {
        return;
    }
    ShowWayTo(point, gunType, trailSize, order);
}

/// A bolt of lightning, missiles or a trail, from the gun to a hit on the scenery.
void MainUIEvent::ShowWayTo(const Vec3& point, GunType gunType, float trailSize, int order) {
    if (gunType == GunType::Lightning) {
        DrawLightning(Gun().obFire->Position(), point);
        frameDrawBullet = Clock::FrameNumber() + 1;
    } else if (gunType == GunType::AutoAim) {
        for (int missile = 0; missile < gunConfigCur->bulletCount; ++missile)
            Gun().AutoAimEffectMove(nullptr, point, false);
    } else {
        DrawBullet(point, trailSize, order);
    }
}

void MainUIEvent::DrawLightning(const Vec3& from, const Vec3& to) {
    const Ref<SceneObject> bolt = EffectPoolManager::instance()->SpawnEff(Gun().strEffectLighting, from);
    if (bolt) bolt->Get<LighttingEffect>()->StartAction(from, to);
}

void MainUIEvent::MiniGrenadesFreeHit(const Vec3& from, const Vec3& direction, GunType gunType, float trailSize,
                                      int order) {
    Gameplay::instance()->IsFullAccuracy = false;
    const std::optional<Hit> hit = CastAtScenery(from, direction);
    if (!hit) return;
    const SceneObject& object = hit->collider->Object();
    Player().UseMiniGrenades(hit->point, false);
    if (const Ref<ControlDynamicObject> destructible = object.Get<ControlDynamicObject>()) {
        destructible->BeHit(hit->point, gunType);
    } else if (const Ref<ControlEffectObject> surface = object.Get<ControlEffectObject>()) {
        surface->BeHit(hit->point, gunType, 0);
    } else {
        return;
    }
    DrawBullet(hit->point, trailSize, order);
}

void MainUIEvent::SimulateBulletFreeHit(const Vec3& from, const Vec3& direction, GunType gunType, float trailSize) {
    const std::optional<Hit> hit = CastAtScenery(from, direction);
    const Ref<ControlEffectObject> surface = hit ? hit->collider->Get<ControlEffectObject>() : nullptr;
    if (!surface) return;
    surface->SimulateBeHit(hit->point, gunType);
    if (gunType != GunType::AutoAim) SimulateDrawBullet(hit->point, trailSize);
}

}  // namespace game
