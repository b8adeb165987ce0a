#include "game/battle/drone/Drone.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/config/gear/ConfigModDrone.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float SpeedKeptEachFrame = 0.95f;
constexpr float LiftNearGround = 10;
constexpr float BankPerSpeed = 0.2f, MostBank = 0.3f;
constexpr float NoseTurnRate = 6;
constexpr float MostAboveHead = 0.2f;
constexpr double SecondsBetweenSightChecks = 0.1;

// Where it idles, from the player's eye.
constexpr int HoverDegreesAside = 45;
constexpr float NearestHover = 2, FarthestHover = 3;
constexpr float HoverHeightStep = 0.2f, LowestHeightToSinkFrom = -0.7f;

Vec3 AtMostLong(const Vec3& vector, float length) { return Towards(Vec3(), vector, length); }

}  // namespace

void Drone::Describe(ClassList<Drone>& it) { FIELDS(gunOb, gun, smoke, flash, shotSound, FireSpeed, Accleration); }

void Drone::setConfig(Row<ModDroneRecord> rec) {
    if (!rec) return Log::Once("{} has no row in ConfigModDrone", LogName());
    const auto gunDamage = static_cast<float>(Player().gun->damage);
    Damage = Whole(static_cast<float>(rec->damage) / 100 * gunDamage);
    AttackNum = rec->bulletsPerMove;
    ClipSize = rec->clipSize;
    MoveSpeed = rec->moveSpeed;
    ReloadTime = rec->reloadTime;
    MoveTime = rec->moveTime;
    LockRange = rec->RadaRange;
    AttackRange = rec->AttackRange;
}

void Drone::OnStart() {
    sm.RegisterState(STATE_IDLE, this, &Drone::StateIdle);
    sm.RegisterState(STATE_MOVE, this, &Drone::StateMove);
    smGun.RegisterState(STATE_IDLE, this, &Drone::StateRest);
    smGun.RegisterState(STATE_ATTACK, this, &Drone::StateAttack);
    smGun.RegisterState(STATE_COOLDOWN, this, &Drone::StateCooldown);
    sm.SwitchState(STATE_IDLE);
    smGun.SwitchState(STATE_IDLE);
    bullets = ClipSize;
    target_pos = Object().Position();
}

void Drone::OnFrame() {
    if (ZSystem::instance()->isGameEnded) return;
    sm.Update(Clock::FrameTime());
    if (Gameplay::GoesOn()) smGun.Update(Clock::FrameTime());
}

void Drone::OnTriggerStay(Ref<Collider> other) {
    const Ref<ControlEffectObject> surface = other->Get<ControlEffectObject>();
    if (surface && surface->effectType == EffectType::Ground) nearground = true;
}

// ---- Flight

void Drone::StateIdle(Phase phase) {
    if (phase == Phase::Enter) timer = 0;
    if (phase != Phase::Update) return;

    Fly();
    timer += sm.deltaTime();
    if (timer <= MoveTime) return;
    timer = 0;
    LockTarget();
    if (target && !smGun.IsCurrentState(STATE_COOLDOWN)) return sm.SwitchState(STATE_MOVE);
    HoverNearPlayer();
}

void Drone::StateMove(Phase phase) {
    if (phase == Phase::Enter) timer = 0;
    if (phase != Phase::Update) return;

    timer += sm.deltaTime();
    if (timer > MoveTime) {
        timer = 0;
        LockPos();
    }
    Fly();
    DropHiddenTarget();
    if (!target || bullets == 0) return sm.SwitchState(STATE_IDLE);
    target_pos = HeadOfTarget() + attack_dir;
}

/// It banks into its motion, and turns its nose toward `look_dir`.
void Drone::Fly() {
    const float seconds = sm.deltaTime();
    const Vec3 pull = AtMostLong(target_pos - Object().Position(), MoveSpeed) * Accleration;
    velocity = AtMostLong(velocity * SpeedKeptEachFrame + pull * seconds, MoveSpeed);
    if (std::exchange(nearground, false)) velocity += Axis::Up * LiftNearGround * seconds;

    const Vec3 up = Normalised(Axis::Up + AtMostLong(velocity * BankPerSpeed, MostBank));
    const Vec3 nose = Blend(Object().Forward(), look_dir, seconds * NoseTurnRate);
    Object().Move(velocity * seconds, Space::World);
    Object().SetRotation(Facing(nose - up * glm::dot(nose, up), up));
}

void Drone::HoverNearPlayer() {
    Random& chance = Random::Shared();
    const SceneObject& rig = Player().cameraAnim->Object();
    const Vec3 ahead = Normalised(rig.Forward() * Vec3(1, 0, 1));
    look_dir = AroundAxis(static_cast<float>(chance.Below(-HoverDegreesAside, HoverDegreesAside)), Axis::Up) * ahead;
    const float distance = chance.Real(NearestHover, FarthestHover);
    const float height = chance.Real(DRONE_HEIGHT - HoverHeightStep, DRONE_HEIGHT + HoverHeightStep);
    target_pos = rig.Position() + look_dir * distance + Axis::Up * height;
    if (!SeePlayer() && DRONE_HEIGHT > LowestHeightToSinkFrom) DRONE_HEIGHT -= HoverHeightStep;
}

bool Drone::SeePlayer() const {
    const Vec3 toPlayer = Player().Object().Position() - Object().Position();
    return !Physics::CastRay(Object().Position(), toPlayer, glm::length(toPlayer), Layer::Mask(Layer::Ground));
}

// ---- Its target

void Drone::LockTarget() {
    const bool keepsTarget = target && !target->isDead() && !target->IsBoss() && bullets < 1;
    if (!keepsTarget) {
        const Vec3 player = Player().Object().Position();
        target = Gameplay::instance()->findZombieNearPosition(player, LockRange, Object());
    }
    LockPos();
}

/// It stays on the side of the head on which it is, and about level with it.
void Drone::LockPos() {
    if (!target) return;
    const Vec3 fromHead = Object().Position() - HeadOfTarget();
    const float farthest = std::min(glm::length(fromHead), AttackRange);
    attack_dir = Normalised(fromHead) * Random::Shared().Real(MIN_ATTACK_RANGE, farthest);
    attack_dir.y = Random::Shared().Real(0, MostAboveHead);
}

void Drone::DropHiddenTarget() {
    if (Clock::GameTime() < lasttimecheck) return;
    lasttimecheck = Clock::GameTime() + SecondsBetweenSightChecks;
    if (target && target->isBehindWall(Object())) target = nullptr;
}

Vec3 Drone::HeadOfTarget() const { return target->headCollider->Object().Position(); }

}  // namespace game
