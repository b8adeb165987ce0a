#include "game/battle/zombies/obstacles/ObstacleDoor.hpp"

#include "engine/navigation/NavObstacle.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

/// The same angles, each written within half a turn of `near`.
Vec3 AnglesNear(const Vec3& angles, const Vec3& near) { return angles - 360.f * glm::round((angles - near) / 360.f); }

}  // namespace

void ObstacleDoor::Describe(ClassList<ObstacleDoor>& it) {
    FIELDS(shakeeffect, ShakeDir, downEffect, otherDoor, OpenRot, TimeOpen, ForcePoint, Force, BoxSize, Obj);
}

void ObstacleDoor::OnCreate() {
    shakeeffect->SetOn(false);
    InitLayer();
}

void ObstacleDoor::GetAttackEffect() {
    // A leaf that went down with the other one has hit points left.
    if (!IsStanding()) return;
    const Vec3 angles = Object().LocalEuler();
    Shake(*shakeeffect, angles - ShakeDir, angles + ShakeDir);
}

void ObstacleDoor::Down() {
    if (downEffect == DownEffect::Open) SwingOpen();
    if (downEffect == DownEffect::Down) Fall();
    SoundManager::instance()->PlayAudio2D(EffectID::DoorKick);
    ObstacleBase::Down();
    if (otherDoor && otherDoor->IsStanding()) otherDoor->Down();
}

void ObstacleDoor::SwingOpen() {
    // A shake may have left it at 359 degrees, from where it would swing through its wall.
    Open(*shakeeffect, AnglesNear(Object().LocalEuler(), OpenRot), OpenRot, TimeOpen);
}

void ObstacleDoor::Fall() {
    if (const Ref<Collider> part = Obj ? Obj->Get<Collider>() : nullptr) part->SetOn(false);
    if (const Ref<NavObstacle> gate = Get<NavObstacle>()) gate->SetOn(false);
    shakeeffect->Kill();
    // The zombies that walk over it must not kick it along.
    Object().SetLayer(Layer::Debris);
    if (const Ref<Collider> box = Get<Collider>()) {
        box->SetBox(BoxSize);
        box->SetTrigger(false);
    }
    const Ref<Body> body = Get<Body>();
    if (!body) return;
    body->kinematic = false;
    if (ForcePoint) body->PushAt(FallDirection() * Force, ForcePoint->Position());
}

/// The way that the first zombie at the door faces.
Vec3 ObstacleDoor::FallDirection() const {
    const Vec3 forward = ForcePoint->Forward();
    const Ref<ZombieBase> first = zombiestucklist.empty() ? nullptr : zombiestucklist.front();
    return first && Angle(first->Object().Forward(), forward) > 90 ? -forward : forward;
}

}  // namespace game
