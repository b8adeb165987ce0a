#include "game/battle/scene/ControlEffectObject.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/effects/BoxFaces.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/effects/ParticleEffects.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

/// An effect stands this far in front of its surface, which would else cut it in half.
constexpr float GapToSurface = 0.25f;

struct HitEffects {
    EffectType material;
    EffectID gun, shotgun, farGun, farShotgun;
};

constexpr HitEffects EffectsByMaterial[] = {
    {EffectType::Wall, EffectID::GunHitWall, EffectID::ShotGunHitWall, EffectID::BulletFreeHitWallFar,
     EffectID::SGBulletFreeHitWallFar},
    {EffectType::Ground, EffectID::GunHitGround, EffectID::ShotGunHitGround, EffectID::BulletFreeHitGroundFar,
     EffectID::SGBulletFreeHitGroundFar},
    {EffectType::Iron, EffectID::GunHitIron, EffectID::ShotGunHitIron, EffectID::BulletFreeHitMetalFar,
     EffectID::SGBulletFreeHitMetalFar},
};

/// An effect whose path has one of these endings is not spawned: the scene's emitter shows it.
struct SharedEmitter {
    std::string_view ending;
    Ref<EnvHitEff> ParticleEffects::*emitter;
};

constexpr SharedEmitter SharedEmitters[] = {
    {"BulletHitWall_02", &ParticleEffects::effBulletHitWall_02},
    {"BulletHitWall_01", &ParticleEffects::effBulletHitWall_01},
    {"BulletHitWall", &ParticleEffects::effBulletHitWall},
    {"BulletHitWall_Far", &ParticleEffects::effBulletHitWall_Far},
    {"Eff_BulletHitWall_Metal_Far", &ParticleEffects::effBulletHitWall_Metal_Far},
    {"BulletHitGround_02", &ParticleEffects::effBulletHitGround_02},
    {"BulletHitGround_01", &ParticleEffects::effBulletHitGround_01},
    {"BulletHitShield", &ParticleEffects::effBulletHitShield},
};

/// Empty for a material that shows nothing.
std::string_view PathOfHitEffect(EffectType material, GunType gun, bool isFar) {
    for (const HitEffects& effects : EffectsByMaterial) {
        if (effects.material != material) continue;
        const EffectID ofShotgun = isFar ? effects.farShotgun : effects.shotgun;
        const EffectID ofGun = isFar ? effects.farGun : effects.gun;
        return ConfigManager::instance()->configEff()->GetPathByName(gun == GunType::ShotGun ? ofShotgun : ofGun);
    }
    return {};
}

Ref<EnvHitEff> SceneEmitter(Ref<EnvHitEff> ParticleEffects::*which) {
    const Ref<ParticleEffects> emitters = ParticleEffects::instance();
    return emitters ? *emitters.*which : nullptr;
}

Vec3 PulledTowardPlayer(const Vec3& point) {
    return point - GapToSurface * Normalised(point - Player().Object().Position());
}

}  // namespace

void ControlEffectObject::Describe(ClassList<ControlEffectObject>& it) { FIELDS(effectType, llong); }

void ControlEffectObject::OnStart() {
    if (!*first) *first = this;
}

// ---- Hits on this surface

void ControlEffectObject::BeHit(const Vec3& pointHit, GunType type, float ll) {
    if (!CountHitOfFrame() || !Get<Collider>()) return;
    if (type == GunType::Crossbow) return OnBehit.Raise(pointHit);

    const Vec3 point = PulledTowardPlayer(pointHit);
    ShowHit(point, type, ll > llong);
    SoundManager::instance()->BulletFreeHit(effectType);
    OnBehit.Raise(point);
}

void ControlEffectObject::SimulateBeHit(const Vec3& pointHit, GunType type) {
    if (Get<Collider>()) ShowHit(pointHit, type, false);
}

/// Answers whether the hit is still within this frame's limit.
bool ControlEffectObject::CountHitOfFrame() {
    if (std::exchange(curFrameCount, Clock::FrameNumber()) != Clock::FrameNumber()) numTrail = 0;
    return ++numTrail <= MostHitsOfFrame;
}

void ControlEffectObject::ShowHit(const Vec3& point, GunType type, bool isFar) const {
    const std::string_view path = PathOfHitEffect(effectType, type, isFar);
    for (const SharedEmitter& shared : SharedEmitters) {
        if (!path.ends_with(shared.ending)) continue;
        const Ref<EnvHitEff> emitter = SceneEmitter(shared.emitter);
        if (!emitter) return;
        PrepareEffect(emitter->Object(), point);
        return emitter->Emit();
    }
    PrepareEffect(EffectPoolManager::instance()->SpawnEff(path, point), point);
}

void ControlEffectObject::PrepareEffect(Ref<SceneObject> eff, const Vec3& pointHit) const {
    const Ref<Collider> box = Get<Collider>();
    if (eff) PlaceOnFace(*eff, pointHit, Object(), box ? box->Size() : Vec3());
}

// ---- Effects without a surface

Ref<EnvHitEff> ControlEffectObject::BringEmitter(Ref<EnvHitEff> ParticleEffects::*which, const Vec3& point) {
    const Ref<EnvHitEff> emitter = SceneEmitter(which);
    if (!emitter || !instance()) return nullptr;
    instance()->PrepareEffect(emitter->Object(), point);
    return emitter;
}

void ControlEffectObject::HitProtectedZombie(Ref<SceneObject> par, const Vec3& pointHit) {
    const Ref<EnvHitEff> emitter = BringEmitter(&ParticleEffects::effBulletHitZombieProtected, pointHit);
    if (!emitter) return;
    emitter->Object().PutUnder(par);
    emitter->Emit();
}

void ControlEffectObject::BossTrollAttack(const Vec3& pointHit) {
    if (const Ref<EnvHitEff> emitter = BringEmitter(&ParticleEffects::effBossTrollAttack, pointHit)) emitter->Emit();
}

void ControlEffectObject::BossTrollPowAttack(const Vec3& pointHit) {
    if (const Ref<EnvHitEff> emitter = BringEmitter(&ParticleEffects::effBossTrollPowAttack, pointHit)) emitter->Emit();
}

void ControlEffectObject::ZombieServantDead(const Vec3& pos) {
    if (const Ref<EnvHitEff> emitter = BringEmitter(&ParticleEffects::effZombieServantDead, pos)) emitter->Emit();
}

void ControlEffectObject::TrollHowl(const Vec3& pos) {
    if (const Ref<EnvHitEff> emitter = BringEmitter(&ParticleEffects::effTrollHowl, pos)) emitter->Play();
}

}  // namespace game
