#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/Eff_BulletTrail.hpp"
#include "game/battle/effects/ParticleEffects.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/shop/guns/GunConfigRecord.hpp"

namespace game {
namespace {

constexpr float TrailSpeedInArena = 10;  ///< times the gun's own

Vec3 StartOfTrail(const Gunfire::BulletTrail& trail, const GunController& gun) {
    if (trail.source) return trail.source->Position();
    const bool usesSecondMuzzle = gun.gunID == GunInfos::MG_15 && Random::Shared().Below(2) == 1;
    return (usesSecondMuzzle ? gun.obFire2 : gun.obFire)->Position();
}

/// A combatant of the arena has its own; the drone and the player use those of the scene. May be none.
Ref<Eff_BulletTrail> EffectOfTrail(Ref<SceneObject> shooter, Ref<BattlePlayer> playersCombatant) {
    const Ref<BattlePlayer> combatant = shooter ? shooter->Get<BattlePlayer>() : playersCombatant;
    if (combatant) return combatant->GetTrailEffect();
    const Ref<ParticleEffects> shared = ParticleEffects::instance();
    if (!shared) return nullptr;
    const Ref<SceneObject> effect = shooter ? shared->effBulletTrailDrone : shared->effBulletTrail;
    return effect ? effect->Get<Eff_BulletTrail>() : nullptr;
}

}  // namespace

/// To the end of the shot's way.
void Gunfire::DrawTrail(const Shot& shot, const Vec3& point) {
    DrawBullet(point, gunConfigCur->trailSize, shot.order, shot.shooter);
}

void Gunfire::DrawBullet(const Vec3& point, float size, int order, Ref<SceneObject> shooter) {
    curSizeTrail = size;
    if (order >= 0 && order < std::ssize(listPointTrail)) {
        listPointTrail[static_cast<std::size_t>(order)] = {shooter, point};
        return;
    }
    listPointTrail.push_back({shooter, point});
    frameDrawBullet = Clock::FrameNumber() + 1;
}

void Gunfire::SimulateDrawBullet(const Vec3& point, float size) {
    curSizeTrail = size;
    listPointTrail.push_back({nullptr, point});
    frameDrawBullet = Clock::FrameNumber() + 1;
}

/// Blood appears with the trail of its shot. That of a blast, or of a gun without trails, has none to wait for.
void Gunfire::DrawWaitingTrails() {
    if (Clock::FrameNumber() < frameDrawBullet) return;
    for (; !listPointTrail.empty(); listPointTrail.pop_back()) DrawBullwtDelay(listPointTrail.back(), curSizeTrail);
    ZombieEffect::instance()->Update();
}

void Gunfire::DrawBullwtDelay(const BulletTrail& trail, float size) {
    GunController& gun = Gun();
    if (gunConfigCur->idItem == GunInfos::FlameThrower) return;
    if (gunConfigCur->idItem == GunInfos::SmokeTrailGun) return gun.SmokeTrailEffectMove(trail.pointDest);
    if (Gameplay::instance()->playingLastShotSniperStep != ReplayStep::None || !gun.configAnim()) return;

    const float length = glm::distance(StartOfTrail(trail, gun), trail.pointDest) - lengthEff;
    const Ref<BattlePlayer> combatant = Player().battlePlayer;
    const Ref<Eff_BulletTrail> effect = EffectOfTrail(trail.source, combatant);
    if (length < minLengthEff || !effect) return;

    if (!trail.source && gun.GetGunMulBarrel()) {
        effect->Object().PutUnder(gun.GetPosGunBarrel());
        effect->Object().SetLocalPosition({});
    }
    const float speed = gun.configAnim()->bulletSpeed * (combatant ? TrailSpeedInArena : 1);
    const bool isMinigun = static_cast<GunType>(gunConfigCur->gunType) == GunType::MiniGun;
    effect->Emit(trail.pointDest, length, speed, size, isMinigun, Gameplay::isPvP());
}

void Gunfire::StopNormalBulletTrail() {
    if (const Ref<Eff_BulletTrail> effect = EffectOfTrail(nullptr, nullptr)) effect->StopBulletTrail();
}

}  // namespace game
