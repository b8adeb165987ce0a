#include "game/battle/scene/GrenadesController.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Contact.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void GrenadesController::Describe(ClassList<GrenadesController>& it) {
    FIELDS(strDestroyEffect);
    METHODS(BumBum);
}

void GrenadesController::OnCreate() {
    if (const Ref<Body> body = Get<Body>()) spinWhenThrown = body->spin;
}

void GrenadesController::OnEnable() {
    _owner = nullptr;
    secondsBurnt = 0;
    isExplosing = false;
    if (const Ref<Body> body = Get<Body>()) body->spin = spinWhenThrown;
}

void GrenadesController::SetOwner(Ref<SceneObject> thrower) {
    _owner = thrower;
    Physics::IgnorePair(thrower->Get<Collider>(), Get<Collider>());
}

void GrenadesController::ThrowGrenades(const Vec3& velocity) { Object().GetOrAdd<Body>()->velocity = velocity; }

void GrenadesController::OnFrame() {
    constexpr double FuseSeconds = 1;
    if (ZSystem::instance()->gameCurState() != GameState::GAME_STATE_ACTION_PHRASE) return;
    secondsBurnt += Clock::RealFrameTime();
    if (secondsBurnt > FuseSeconds) ExploseGrenades();
}

void GrenadesController::OnCollision(const Contact& contact) {
    const Ref<SceneObject> touched = contact.other->Object();
    if (touched->Layer() == Layer::Zombie && touched != _owner) ExploseGrenades();
}

void GrenadesController::ExploseGrenades() {
    if (std::exchange(isExplosing, true)) return;
    SoundManager::instance()->PlayAudio2D(EffectID::Grenades_Explose);
    if (!strDestroyEffect.empty()) EffectPoolManager::instance()->SpawnEff(strDestroyEffect, Object().Position());
    Player().UseFireSpAbForGrenades(Object().Position());
    Player().CameraGrenadesExplose();
    Gameplay::instance()->OnGrenadeExploPvP(this);
    EffectPoolManager::instance()->DeSpawnEff(&Object());
}

}  // namespace game
