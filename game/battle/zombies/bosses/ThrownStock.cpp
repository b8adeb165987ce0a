#include "game/battle/zombies/bosses/ThrownStock.hpp"

#include <utility>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"

namespace game {
namespace {

constexpr Vec3 AboveTheTarget{0, 1, 0};

/// In the hand it must not catch the bullets that are meant for its thrower.
void SetShootable(const OBThrowByZombie& thrown, bool isShootable) {
    if (const Ref<Collider> shape = thrown.obThrow->Get<Collider>()) shape->SetOn(isShootable);
}

}  // namespace

void ThrownStock::Fill(std::string_view templatePath, std::size_t count) {
    std::erase_if(objects, [](Ref<SceneObject> object) { return !object; });
    while (objects.size() < count) objects.push_back(Scenes::Copy(Resources::Get<Template>(templatePath)));
    for (const Ref<SceneObject> object : objects) object->SetOn(false);
    SlowMotion(1);
    next = 0;
    isHeld = false;
}

void ThrownStock::Destroy() {
    for (const Ref<SceneObject> object : std::exchange(objects, {})) {
        if (object) object->Destroy();
    }
}

void ThrownStock::TakeUp(ZombieBase& thrower, Ref<SceneObject> hand) {
    SceneObject& object = *objects.at(next);
    object.PutUnder(hand);
    object.SetLocalPosition({});
    object.SetLocalRotation({});
    object.SetLocalScale(Vec3(1));
    if (const Ref<OBThrowByZombie> thrown = object.Get<OBThrowByZombie>()) {
        thrown->Create(thrower, Whole(thrower.rightAimBoss));
        SetShootable(*thrown, false);
    }
    isHeld = true;
}

void ThrownStock::Throw(const ZombieBase& thrower) {
    SceneObject& object = *objects.at(next);
    next = (next + 1) % objects.size();
    isHeld = false;

    const Ref<OBThrowByZombie> thrown = object.Get<OBThrowByZombie>();
    if (!thrown) return;
    if (const Ref<ClipPlayer> clips = object.Get<ClipPlayer>()) clips->Stop();
    SetShootable(*thrown, true);
    thrown->damage = thrower.damage;
    thrown->ZombieThrow(object.Position(), TargetPositionZombie::instance()->getTarget()->Position() + AboveTheTarget);
}

void ThrownStock::PutBack() {
    if (std::exchange(isHeld, false) && objects.at(next)) objects[next]->SetOn(false);
}

void ThrownStock::Drop() {
    if (const Ref<OBThrowByZombie> thrown = InHand()) thrown->Drop();
    isHeld = false;
}

Ref<OBThrowByZombie> ThrownStock::InHand() const {
    return isHeld && objects.at(next) ? objects[next]->Get<OBThrowByZombie>() : nullptr;
}

void ThrownStock::EndAll() {
    isHeld = false;
    for (const Ref<SceneObject> object : objects) {
        if (!object) continue;
        const bool wasInPlay = object->IsActive();
        object->SetOn(false);
        if (const Ref<OBThrowByZombie> thrown = object->Get<OBThrowByZombie>(); thrown && wasInPlay) thrown->OBDead();
    }
}

void ThrownStock::SlowMotion(float share) {
    for (const Ref<SceneObject> object : objects) {
        if (!object) continue;
        if (const Ref<OBThrowByZombie> thrown = object->Get<OBThrowByZombie>()) thrown->SlowMotion(share);
        if (const Ref<ClipPlayer> clips = object->Get<ClipPlayer>()) clips->speed = share;
    }
}

}  // namespace game
