#include "engine/drawing/Particles.hpp"
#include "game/battle/drone/Drone.hpp"
#include "game/battle/effects/ParticleEffects.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

// Degrees.
constexpr float TiltsGunWithin = 40;  ///< of its nose
constexpr float FiresWithin = 45;     ///< of its muzzle's forward
constexpr float LeastFromUp = 84;     ///< the gun hangs below the body, and cannot point higher

constexpr float GunTurnRate = 6;

}  // namespace

void Drone::StateRest(Phase phase) {
    if (phase == Phase::Update && target) smGun.SwitchState(STATE_ATTACK);
}

/// A burst that has lost its target goes on spending rounds.
void Drone::StateAttack(Phase phase) {
    if (phase == Phase::Enter) BeginBurst();
    if (phase != Phase::Update) return;

    timerGun += smGun.deltaTime();
    if (target && target->isDead()) target = nullptr;
    if (target && !AimAtTarget()) return;
    if (timerGun >= FireSpeed) SpendRound();
}

void Drone::StateCooldown(Phase phase) {
    switch (phase) {
    case Phase::Enter:
        timerGun = 0;
        target = nullptr;
        return smoke->SetOn(true);
    case Phase::Update:
        timerGun += smGun.deltaTime();
        if (timerGun < ReloadTime) return;
        bullets = ClipSize;
        return smGun.SwitchState(STATE_IDLE);
    case Phase::Exit: return smoke->SetOn(false);
    }
}

void Drone::BeginBurst() {
    shootingCount = 0;
    timerGun = 0;
    const Ref<SceneObject> trail = ParticleEffects::instance()->effBulletTrailDrone;
    trail->PutUnder(gunOb);
    trail->SetLocalPose({}, {});
}

/// Answers whether the target is in range and ahead of the muzzle.
bool Drone::AimAtTarget() {
    const Vec3 dir = HeadOfTarget() - gunOb->Position();
    const bool isAhead = Angle(dir, gunOb->Forward()) <= FiresWithin;
    if (Angle(dir, Object().Forward()) < TiltsGunWithin) TiltGun(dir);
    look_dir = dir;
    return isAhead && glm::distance(gunOb->Position(), target->Object().Position()) <= AttackRange;
}

void Drone::TiltGun(const Vec3& dir) {
    const Vec3 wanted = Normalised(dir - gun->Right() * glm::dot(dir, gun->Right()));
    const Vec3 forward = Blend(gun->Forward(), wanted, smGun.deltaTime() * GunTurnRate);
    // The drone's own up keeps the gun square to the body while that banks.
    if (Angle(forward, Object().Up()) >= LeastFromUp) gun->SetRotation(Facing(forward, Object().Up()));
}

void Drone::SpendRound() {
    timerGun = 0;
    ++shootingCount;
    --bullets;
    if (target) FireAtTarget();
    if (bullets < 1) return smGun.SwitchState(STATE_COOLDOWN);
    if (shootingCount >= AttackNum) smGun.SwitchState(STATE_IDLE);
}

void Drone::FireAtTarget() {
    Gunfire::instance()->FireDoneEventByOther(
        {.from = gunOb->Position(), .to = HeadOfTarget(), .shooter = gunOb, .damage = Damage});
    flash->Play();
    SoundManager::instance()->PlayAudio2D(shotSound);
}

}  // namespace game
