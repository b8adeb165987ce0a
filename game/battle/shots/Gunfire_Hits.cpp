#include "engine/core/Clock.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/effects/LighttingEffect.hpp"
#include "game/battle/hits/BulletHitEvent.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/luckygift/LuckyGiftController.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr int MostBleedingsOfShot = 3;

std::optional<Hit> CastAtScenery(const Shot& shot) {
    using namespace GlobalLayersMask;
    return Physics::CastRay(shot.from, shot.to - shot.from, Physics::Far,
                            DynamicObjectMask | ObstacleMask | GroundMask);
}

Ref<ControlDynamicObject> DestructibleOf(const ZombiePartDetectOnHit& part) {
    return part.part == ZombiePart::Enviroment ? part.Get<ControlDynamicObject>() : nullptr;
}

/// False when the zombie is immune. The launcher's shot hurts by its blast, and only a troll by its impact too.
bool HurtPart(const Shot& shot, ZombieBase& zombie, ZombiePartDetectOnHit& part, const Vec3& point) {
    const bool hurts = shot.kind != GunType::MiniGrenades || zombie.GetZombieType() == ZombieModel::Troll;
    if (hurts && !part.BeHit(point, shot.to - shot.from, shot.freezeBySkin, shot.damage)) {
        ControlEffectObject::HitProtectedZombie(zombie.Object(), point);
        SoundManager::instance()->PlayAudio2D(EffectID::TrollProtected);
        return false;
    }
    SoundManager::instance()->ZombieBeHit(part.part, zombie.GetZombieType());
    return true;
}

}  // namespace

// ---- Zombies

bool Gunfire::BulletHitZombie(const Shot& shot, Ref<ZombiePartDetectOnHit> part, const Vec3& point,
                              std::vector<Ref<SceneObject>>* alreadyHit) {
    if (!part || HitThingWithPart(shot, *part, point)) return false;
    if (alreadyHit) {
        if (IsAmong(part->zombieRoot, *alreadyHit)) return false;
        alreadyHit->push_back(part->zombieRoot);
    }

    const Ref<ZombieBase> zombie = part->Zombie();
    const bool isAlive = zombie && !zombie->isDeadAlready;
    const bool isImmune = isAlive && !HurtPart(shot, *zombie, *part, point);
    if (!isImmune) ShowHitOnZombie(part, point, shot.kind);
    if (LeavesTrail(shot) && gunConfigCur->idItem != GunInfos::SmokeTrailGun) DrawTrail(shot, point);
    return isAlive && zombie->isDead();
}

/// A missile is seen to fly, and some guns have no trails.
bool Gunfire::LeavesTrail(const Shot& shot) const {
    return shot.kind != GunType::AutoAim && gunConfigCur->trailSize != 0;
}

/// Thrown and destructible objects carry a part too. False for any other part.
bool Gunfire::HitThingWithPart(const Shot& shot, ZombiePartDetectOnHit& part, const Vec3& point) {
    if (HitThrownObject(part, point)) {
        if (LeavesTrail(shot)) DrawTrail(shot, point);
        return true;
    }
    const Ref<ControlDynamicObject> object = DestructibleOf(part);
    if (!object) return false;
    object->BeHit(point, shot.kind);
    if (shot.kind != GunType::AutoAim) DrawTrail(shot, point);
    return true;
}

/// False for the part of anything else.
bool Gunfire::HitThrownObject(const ZombiePartDetectOnHit& part, const Vec3& point) {
    const Ref<OBThrowByZombie> thrown =
        part.part == ZombiePart::Stone ? part.Object().InParents<OBThrowByZombie>() : nullptr;
    if (!thrown) return false;
    bool isCrit = false;
    const int damage = Gun().GetDamage(isCrit);
    thrown->Behit(point, damage, isCrit);
    return true;
}

void Gunfire::StrikeWithLightning(ZombiePartDetectOnHit& link, bool freezeBySkin) {
    using enum ZombiePart;
    const Vec3 point = link.Object().Position();
    if (HitThrownObject(link, point)) return;
    if (const Ref<ControlDynamicObject> object = DestructibleOf(link)) return object->BeHit(point, GunType::Lightning);
    if (!IsAmong(link.part, std::array{None, Stone, Enviroment, Pumpkin})) link.BeHit(point, {}, freezeBySkin);
}

void Gunfire::ShowHitOnZombie(Ref<ZombiePartDetectOnHit> part, const Vec3& point, GunType gunType) {
    if (!Hud()->showHitEffects) return;
    if (Bleeding* bleeding = BleedingOf(part->zombieRoot)) {
        if (bleeding->count >= MostBleedingsOfShot) return;
        ++bleeding->count;
        ZombieEffect::instance()->PlayEffectByPart(point, part->part, part);
    } else if (gunType != GunType::AutoAim && gunType != GunType::MiniGrenades) {
        Run(PlayHitEffectDelay(point, part));
    }
}

/// By the end of the frame it is known whether the shot is replayed, which shows its own blood.
Routine Gunfire::PlayHitEffectDelay(Vec3 point, Ref<ZombiePartDetectOnHit> part) {
    co_await EndOfFrame();
    if (!part || Gameplay::instance()->playingLastShotSniperStep != ReplayStep::None) co_return;
    ZombieEffect::instance()->PlayEffectByPart(point, part->part, part);
    if (!BleedingOf(part->zombieRoot)) listPlayEff.push_back({part->zombieRoot});
}

Gunfire::Bleeding* Gunfire::BleedingOf(Ref<SceneObject> zombieRoot) {
    for (Bleeding& bleeding : listPlayEff)
        if (bleeding.zombieRoot == zombieRoot) return &bleeding;
    return nullptr;
}

// ---- Everything else

void Gunfire::BulletFreeHit(const Shot& shot, const BulletHit& hit) {
    if (!hit.hitObject) return;
    if (const Ref<FastCollider> shape = hit.hitObject->Get<FastCollider>()) {
        shape->BeHit(hit);
        return DrawBullet(hit.hitPosition, gunConfigCur->trailSize, 0, shot.shooter);
    }
    HitScenery(shot, *hit.hitObject, hit.hitPosition, glm::distance(shot.from, shot.to));
}

void Gunfire::BulletFreeHit(const Shot& shot) {
    Gameplay::instance()->IsFullAccuracy = false;
    if (const std::optional<Hit> hit = CastAtScenery(shot))
        HitScenery(shot, hit->collider->Object(), hit->point, hit->distance);
}

void Gunfire::HitScenery(const Shot& shot, SceneObject& object, const Vec3& point, float length) {
    if (const Ref<ControlDynamicObject> destructible = object.Get<ControlDynamicObject>()) {
        destructible->BeHit(point, shot.kind);
    } else if (const Ref<LuckyGiftController> gift = object.Get<LuckyGiftController>()) {
        gift->BeHit(point, shot.kind);
    } else if (const Ref<ControlEffectObject> surface = object.Get<ControlEffectObject>()) {
        surface->BeHit(point, shot.kind, length);
        BulletHitEvent{point}.SendTo(object);
    } else {
        return;
    }
    ShowWayTo(point, shot);
}

/// A bolt of lightning, missiles or a trail, from the gun to a hit on the scenery.
void Gunfire::ShowWayTo(const Vec3& point, const Shot& shot) {
    if (shot.kind == GunType::Lightning) {
        DrawLightning(Gun().obFire->Position(), point);
        frameDrawBullet = Clock::FrameNumber() + 1;
    } else if (shot.kind == GunType::AutoAim) {
        for (int missile = 0; missile < gunConfigCur->bulletCount; ++missile)
            Gun().AutoAimEffectMove(nullptr, point, false);
    } else {
        DrawTrail(shot, point);
    }
}

void Gunfire::DrawLightning(const Vec3& from, const Vec3& to) {
    const Ref<SceneObject> bolt = EffectPoolManager::instance()->SpawnEff(Gun().strEffectLighting, from);
    if (bolt) bolt->Get<LighttingEffect>()->StartAction(from, to);
}

void Gunfire::MiniGrenadesFreeHit(const Shot& shot) {
    Gameplay::instance()->IsFullAccuracy = false;
    const std::optional<Hit> hit = CastAtScenery(shot);
    if (!hit) return;
    const SceneObject& object = hit->collider->Object();
    Player().UseMiniGrenades(hit->point, false);
    if (const Ref<ControlDynamicObject> destructible = object.Get<ControlDynamicObject>()) {
        destructible->BeHit(hit->point, shot.kind);
    } else if (const Ref<ControlEffectObject> surface = object.Get<ControlEffectObject>()) {
        surface->BeHit(hit->point, shot.kind, 0);
    } else {
        return;
    }
    DrawTrail(shot, hit->point);
}

void Gunfire::SimulateBulletFreeHit(const Shot& shot) {
    const std::optional<Hit> hit = CastAtScenery(shot);
    const Ref<ControlEffectObject> surface = hit ? hit->collider->Get<ControlEffectObject>() : nullptr;
    if (!surface) return;
    surface->SimulateBeHit(hit->point, shot.kind);
    if (shot.kind != GunType::AutoAim) SimulateDrawBullet(hit->point, gunConfigCur->trailSize);
}

}  // namespace game
