#include "game/battle/scene/Projectile.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/framework/IsAmong.hpp"

namespace game {
namespace {

/// Volumes, other shots, the dead and debris do not use a projectile up.
constexpr LayerMask MetByProjectiles = ~Layer::Mask(Layer::TriggerVolumes, Layer::Bullets, Layer::Bip, Layer::Debris);

}  // namespace

void Projectile::Describe(ClassList<Projectile>& it) { FIELDS(lifeTime, speed, radius); }

void Projectile::Launch(const Vec3& des, int rolled, bool isCritical, bool freezes) {
    direction = des - Object().Position();
    damage = rolled;
    isCrit = isCritical;
    freezeBySkin = freezes;
    kills = 0;
    hasHit = false;
    met.clear();
}

void Projectile::Fly() {
    const Vec3 start = Object().Position();
    const Vec3 way = direction * (speed * Clock::FrameTime());
    Object().SetPosition(start + way);
    if (!IsSpent()) Sweep(start, way);
}

void Projectile::Sweep(const Vec3& start, const Vec3& way) {
    Physics::CastSphereAll(hits, start, radius, way, glm::length(way), MetByProjectiles);
    for (const Hit& hit : hits) {
        if (IsSpent()) return;
        if (!hit.collider || IsAmong(hit.collider, met)) continue;
        Meet(hit, start + Normalised(way) * hit.distance);
        met.push_back(hit.collider);
    }
}

void Projectile::Meet(const Hit& hit, const Vec3& place) {
    const SceneObject& object = hit.collider->Object();
    const Ref<ZombieBase> zombie = object.Get<ZombieBase>();
    if (zombie || object.Get<ZombiePartDetectOnHit>()) CountAsHit();
    if (zombie) return HitZombie(*zombie, place);
    if (const auto destructible = object.Get<ControlDynamicObject>())
        return destructible->BeHit(hit.point, GunType::Lightning);

    const Ref<OBThrowByZombie> thrown = object.Parent() ? object.Parent()->Get<OBThrowByZombie>() : nullptr;
    if (thrown) thrown->Behit(hit.point, damage, isCrit);
}

void Projectile::CountAsHit() {
    if (!std::exchange(hasHit, true)) ++Gameplay::instance()->numberOfShootedAmmoOnZombie;
}

void Projectile::Expire() {
    Gunfire::instance()->CheckMultiKill(kills);
    EffectPoolManager::instance()->DeSpawnEff(Object());
}

}  // namespace game
