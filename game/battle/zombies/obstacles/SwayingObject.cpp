#include "game/battle/zombies/obstacles/SwayingObject.hpp"

#include "engine/core/Clock.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr float UsualSwaySpeed = 0.25f;

}  // namespace

void SwayingObject::Describe(ClassList<SwayingObject>& it) { FIELDS(speed, distance); }

void SwayingObject::OnFrame() {
    const float step = speed * Clock::FrameTime();
    Object().Move(SwayDirection() * step);
    movedistance += step;
    if (std::abs(movedistance) <= distance) return;
    speed = -speed;
    movedistance = 0;
}

void BreakableObject::Describe(ClassList<BreakableObject>& it) { FIELDS(Obj, EffectRoot, moveDirection); }

void BreakableObject::OnCreate() {
    if (speed == 0) speed = UsualSwaySpeed;
}

void BreakableObject::PlayNextEffect(Ref<SceneObject> root, int& turn, std::optional<Quat> rotation) const {
    if (!root || root->ChildCount() == 0) return;
    if (turn >= root->ChildCount()) turn = 0;
    const Ref<SceneObject> effect = root->Child(turn++);
    effect->SetPosition(Object().Position());
    if (rotation) effect->SetRotation(*rotation);
    effect->SetOn(true);

    const Ref<Particles> particles = effect->Get<Particles>();
    if (!particles) return;
    particles->Stop();
    particles->Play();
}

void BreakableObject::Shatter() {
    SoundManager::instance()->WindowBroken();
    if (Obj) Obj->SetOn(false);
    Object().SetOn(false);
}

}  // namespace game
