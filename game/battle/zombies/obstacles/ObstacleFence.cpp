#include "game/battle/zombies/obstacles/ObstacleFence.hpp"

#include "engine/navigation/NavObstacle.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"

namespace game {
namespace {

constexpr Vec3 FenceTilt{0, 0, 3};
constexpr float FenceMass = 10;
constexpr float ToppleForce = 1000;

}  // namespace

void ObstacleFence::Describe(ClassList<ObstacleFence>& it) { FIELDS(shakeeffect, ForcePoint); }

void ObstacleFence::OnCreate() {
    shakeeffect->SetOn(false);
    InitLayer();
}

void ObstacleFence::GetAttackEffect() {
    const Vec3 angles = Object().LocalEuler();
    Shake(*shakeeffect, angles, angles + FenceTilt);
}

void ObstacleFence::Down() {
    ObstacleBase::Down();
    // A shake that ran on would hold it upright, and the way must open even where its fall is blocked.
    shakeeffect->Kill();
    if (const Ref<NavObstacle> gate = Get<NavObstacle>()) gate->SetOn(false);
    if (const Ref<Collider> trigger = Get<Collider>()) trigger->SetOn(false);

    const Ref<Body> body = Object().GetOrAdd<Body>();
    body->kinematic = false;
    body->mass = FenceMass;
    if (ForcePoint) body->PushAt(ForcePoint->Forward() * ToppleForce, ForcePoint->Position());
}

}  // namespace game
