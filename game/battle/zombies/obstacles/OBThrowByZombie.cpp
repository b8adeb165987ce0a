#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/physics/Body.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ButcherPositionManager.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/EffectID.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/SwitchIfAlive.hpp"

namespace game {
namespace {

constexpr float ScaleOfFastThrows = 5;
constexpr float HeightOfHighThrows = 2.5f;  ///< above the target
constexpr float LargestMark = 0.4f;         ///< its scale for each unit of its distance from the eye

TweenOptions PartOfFlight(float pace, Handler<> done = {}, Easing easing = Easing::Linear) {
    TweenOptions options;
    options.easing = easing;
    options.pace = pace;
    options.done = std::move(done);
    return options;
}

}  // namespace

void OBThrowByZombie::Describe(ClassList<OBThrowByZombie>& it) {
    FIELDS(type, obThrow, speed, amountY, amouttYDown, nameEffectDestroyed, posEffect, forceDrop, forceDrop2, damage,
           health);
}

void OBThrowByZombie::OnCreate() {
    localPos = obThrow->LocalPosition();
    currentHealth = health;
    fast = obThrow->Get<FastCollider>();
    markpoint = Object().Child("markpoint");
    if (markpoint) markScale = markpoint->LocalScale();
    SwitchIfAlive(markpoint, false);
}

void OBThrowByZombie::Create(Ref<ZombieBase> attacker, int hitPoints) {
    StopFlight();
    zombie = attacker;
    model = static_cast<ZombieModel>(attacker->zombieConfig->zombieType);
    damage = attacker->damage;
    health = currentHealth = hitPoints;
    isActive = true;
    isDead = cankill = reach = false;
    lastPointBeHit = {};

    if (const Ref<Body> body = FindBody()) body->kinematic = true;
    if (const Ref<FastCollider> shape = obThrow->Get<FastCollider>()) shape->isActive = false;
    Object().SetTreeOn(true);
    SwitchIfAlive(markpoint, false);
}

void OBThrowByZombie::TakeBack() {
    StopFlight();
    isActive = isDead = reach = false;
    lastPointBeHit = {};
    obThrow->SetLocalPosition(localPos);
    obThrow->SetLocalRotation({});
    if (const Ref<Body> body = FindBody()) body->kinematic = true;
}

void OBThrowByZombie::OnFrame() {
    for (const Ref<Tween> tween : {tweener1, tweener2, tweener3, tweener4})
        if (tween) tween->SetPace(speedTweener);

    if (!markpoint || !fast || !fast->isActive) return;
    markpoint->SetOn(isActive);
    markpoint->SetPosition(fast->colliderNodes.at(0).GetWorldCenter());
    if (const Ref<Camera> eye = Camera::Primary()) FaceMarkTo(eye->Object());
}

/// It flies with the thing up to the eye, where it would cover the screen if it kept its size.
void OBThrowByZombie::FaceMarkTo(const SceneObject& eye) {
    markpoint->SetForward(eye.Forward());
    const float largest = LargestMark * glm::distance(markpoint->Position(), eye.Position());
    markpoint->SetLocalScale(markScale * std::min(1.f, largest / (Object().Scale().x * markScale.x)));
}

// ---- The flight

void OBThrowByZombie::ZombieThrow() {
    isActive = true;
    isDead = false;
    if (fast) fast->isActive = true;
    SwitchIfAlive(markpoint, true);
}

OBThrowByZombie::Flight OBThrowByZombie::FlightBetween(const Vec3& fromPoint, const Vec3& toPoint) const {
    const Vec3 way = toPoint - fromPoint;
    const float seconds = glm::length(way) / (Object().LocalScale().x >= ScaleOfFastThrows ? 2 * speed : speed);
    if (type == ObjectThrowType::Stone || type == ObjectThrowType::Container)
        return {0.25f * seconds, 0.25f * seconds, 0.5f * seconds, glm::length(way) * amountY / 50};
    if (-way.y >= HeightOfHighThrows) return {0.2f * seconds, 0, 0.8f * seconds, amountY};
    return {0.35f * seconds, 0, 0.65f * seconds, way.y + amountY + 0.1f * glm::length(Vec2(way.x, way.z))};
}

void OBThrowByZombie::ZombieThrow(const Vec3& fromPoint, const Vec3& toPoint) {
    StopFlight();
    ZombieThrow();
    cankill = true;
    Object().PutUnder(ZSystem::instance()->zombilePool->Object());
    Object().SetPosition(fromPoint);
    obThrow->SetLocalRotation({});
    flight = FlightBetween(fromPoint, toPoint);
    endHeight = toPoint.y - amouttYDown;

    const auto spin = [this](float degrees) { obThrow->SetLocalEuler({0, degrees, 0}); };
    tweener1 = Tween::Position(Object(), toPoint, flight.timeThrow(),
                               PartOfFlight(speedTweener, On(this, &OBThrowByZombie::ReachPlayer)));
    tweener2 = Tween::Value(this, fromPoint.y, fromPoint.y + flight.rise, flight.timeUp,
                            On(this, &OBThrowByZombie::SetModelHeight),
                            PartOfFlight(speedTweener, On(this, &OBThrowByZombie::Hold)));
    tweener4 = Tween::Value(this, 0, 360, flight.timeThrow(), On(this, spin), PartOfFlight(speedTweener));
}

/// The model keeps its distance from the straight way.
void OBThrowByZombie::Hold() {
    tweener2 =
        Tween::Value(this, 0, 0, flight.timeStill, {}, PartOfFlight(speedTweener, On(this, &OBThrowByZombie::Descend)));
}

void OBThrowByZombie::Descend() {
    tweener3 = Tween::Value(this, obThrow->Position().y, endHeight, flight.timeDown,
                            On(this, &OBThrowByZombie::SetModelHeight), PartOfFlight(speedTweener, {}, Easing::SineIn));
}

void OBThrowByZombie::SetModelHeight(float height) {
    const Vec3 place = obThrow->Position();
    if (obThrow->IsActive()) obThrow->SetPosition({place.x, height, place.z});
}

void OBThrowByZombie::StopFlight() {
    for (const Ref<Tween> tween : {tweener1, tweener2, tweener3, tweener4}) Tween::Kill(tween);
}

Vec3 OBThrowByZombie::RandomPos(const Vec3& target) {
    const SceneObject& axes = *ButcherPositionManager::instance()->Target;
    const auto ahead = static_cast<float>(Random::Shared().Between(0, 2));
    const auto aside = static_cast<float>(Random::Shared().Between(-2, 2));
    return target + (axes.Forward() * ahead + axes.Right() * aside) / 2.f;
}

// ---- Hits, by it and on it

void OBThrowByZombie::HurtPlayer() {
    if (const Ref<PlayerController> player = ZSystem::instance()->player) player->BeHit(damage, model, zombie, this);
    reach = true;
}

void OBThrowByZombie::ReachPlayer() {
    HurtPlayer();
    OBDead();
}

void OBThrowByZombie::ReachPlayerAndMakeDamage() {
    HurtPlayer();
    OBDead2();
}

void OBThrowByZombie::Behit(const Vec3& pointHitFast, int amount, bool isCrit) {
    if (!isActive) return;
    GuiManager::instance()->ShowDamage(amount, isCrit, pointHitFast);
    lastPointBeHit = pointHitFast;
    if (type == ObjectThrowType::Container || type == ObjectThrowType::Stone) {
        const EffectID effect = type == ObjectThrowType::Stone ? EffectID::GunHitGround : EffectID::GunHitIron;
        EffectPoolManager::instance()->SpawnEff(ZUtil::GetPathEffByID(effect), pointHitFast);
    }
    currentHealth = amount < currentHealth ? currentHealth - amount : 0;
    if (Destroyed()) OBDead();
}

// ---- Its end

void OBThrowByZombie::OBDead() {
    OBDead2();
    if (cankill) return DeadImmediate();
    if (zombie) zombie->OnWeaponCancel();
}

void OBThrowByZombie::OBDead2() {
    isActive = false;
    isDead = true;
    SwitchIfAlive(markpoint, false);
}

void OBThrowByZombie::DeadImmediate() {
    StopFlight();
    // One that has reached the player would come to rest around the camera.
    if (type == ObjectThrowType::Container) return reach ? Object().SetOn(false) : FallAsContainer();

    Object().SetTreeOn(false);
    if (!reach) ShowDestruction();
    obThrow->SetLocalPosition(localPos);
    obThrow->SetLocalRotation({});
}

void OBThrowByZombie::ShowDestruction() {
    if (goEff && goEff->IsActive()) return;
    goEff = EffectPoolManager::instance()->SpawnEff(nameEffectDestroyed, (posEffect ? posEffect : obThrow)->Position());
    if (goEff) goEff->SetScale(Object().Scale());
}

void OBThrowByZombie::FallAsContainer() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    const bool wasHit = lastPointBeHit != Vec3();
    const Vec3 point = wasHit ? lastPointBeHit : Object().Position();
    const Vec3 away = player ? Normalised(point - player->Object().Position()) : Vec3();
    Release(away * (wasHit ? forceDrop : forceDrop2), point);
}

void OBThrowByZombie::Drop() { Release(Object().Forward() * forceDrop, Object().Position()); }

Ref<Body> OBThrowByZombie::FindBody() const { return Get<Body>() ? Get<Body>() : obThrow->Get<Body>(); }

void OBThrowByZombie::Release(const Vec3& force, const Vec3& point) {
    Object().PutUnder(nullptr);
    const Ref<Body> body = FindBody();
    if (!body) return;
    body->kinematic = false;
    body->PushAt(force, point);
}

}  // namespace game
