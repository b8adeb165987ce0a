#include "game/battle/scene/ControlDynamicObject.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/effects/BoxFaces.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/scene/ZEnvironment.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

/// The least of its timer: a gift never quite has the scale 0.
constexpr float Moment = 0.001f;

}  // namespace

void ControlDynamicObject::Describe(ClassList<ControlDynamicObject>& it) {
    FIELDS(typeDynamicObject, strCreateEffect, strDestroyEffect, heath, timeScale, growCurve, timeAutoDestroy);
}

void ControlDynamicObject::Init(eDynamicObject typeObject) {
    type = typeObject;
    currentHeath = heath;
    currentState = eState::New;
    t = Moment;
    autoDes = false;
    Object().SetLocalScale(0.01f);
    goEffCreate = EffectPoolManager::instance()->SpawnEff(strCreateEffect, Object().Position());
    EffectPoolManager::instance()->InitEff(strDestroyEffect);
}

void ControlDynamicObject::BeHit(const Vec3& pointHit, GunType typeGun) {
    const EffectID id = typeGun == GunType::ShotGun ? EffectID::ShotGunHitWall : EffectID::GunHitWall;
    const std::string_view path = ConfigManager::instance()->configEff()->GetPathByName(id);
    if (const Ref<SceneObject> effect = EffectPoolManager::instance()->SpawnEff(path, pointHit))
        PlaceOnFace(*effect, pointHit, Object(), {});

    --currentHeath;
    if (Destroyed() && (currentState == eState::New || currentState == eState::Created))
        currentState = eState::BeDestroy;
}

void ControlDynamicObject::OnFrame() {
    switch (currentState) {
    case eState::New: return Appear();
    case eState::Created: return Wait();
    case eState::BeDestroy: return Vanish();
    case eState::Destroying: return Shrink();
    case eState::Destroy: return Burst();
    case eState::Destroyed: return;
    }
}

void ControlDynamicObject::Appear() {
    t += Clock::FrameTime();
    Object().SetLocalScale(IsGift() ? ShareOfTimeScale(growCurve.At(t)) : 1);
    if (t < timeScale) return;
    currentState = eState::Created;
    t = timeAutoDestroy;
}

void ControlDynamicObject::Wait() {
    if (timeAutoDestroy == 0) return;
    t -= Clock::FrameTime();
    if (t > 0) return;
    currentState = eState::Destroying;
    t = timeScale;
    autoDes = true;
}

void ControlDynamicObject::Vanish() {
    currentState = eState::Destroy;
    if (!IsGift() && typeDynamicObject == eTypeDynamicObject::EventObject) return;
    Object().SetLocalScale(0.0001f);
    SoundManager::instance()->PlayAudio2D(IsGift() ? EffectID::GetGift : EffectID::Grenades_Explose);
}

void ControlDynamicObject::Shrink() {
    t -= Clock::FrameTime();
    if (t <= 0 || !IsGift()) currentState = eState::Destroy;
    if (IsGift()) Object().SetLocalScale(timeScale > 0 ? std::max(t, Moment) / timeScale : Moment);
}

void ControlDynamicObject::Burst() {
    const Ref<EffectPoolManager> effects = EffectPoolManager::instance();
    currentState = eState::Destroyed;
    if (IsGift()) effects->DeSpawnEff(goEffCreate);
    if (!IsGift() || !autoDes) effects->SpawnEff(strDestroyEffect, Object().Position());
    if (!IsGift()) ZEnvironment::instance()->DestroyEnvironment(Object(), typeDynamicObject);
}

}  // namespace game
