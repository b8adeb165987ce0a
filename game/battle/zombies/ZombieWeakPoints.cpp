#include "game/battle/zombies/ZombieWeakPoints.hpp"

#include "engine/drawing/Camera.hpp"
#include "engine/scene/ListBelow.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/framework/IsAmong.hpp"

namespace game {

void ZombieBase::WeakPoints::SetWeakPoints(float mul, std::vector<ZombiePart> parts) {
    weakPointMulti = mul;
    weakPoints = std::move(parts);
}

bool ZombieBase::WeakPoints::HasWeak(ZombiePart part) const { return IsAmong(part, weakPoints); }

void ZombieBase::WeakPoints::SetDisplay(Ref<SceneObject> indicator, Ref<ZombieBase> owner) {
    weakpoint_indicator = indicator;
    zombie = owner;
}

void ZombieBase::WeakPoints::Update() {
    if (!zombie || !weakpoint_indicator) return;
    weakpoint_indicator->SetOn(!weakPoints.empty());
    if (weakPoints.empty()) return;

    if (!hit || !HasWeak(hit->part)) hit = FirstWeakPart();
    if (!hit) return;
    if (dynamic_position && hit->fastCollider && !hit->fastCollider->colliderNodes.empty())
        weakpoint_indicator->SetPosition(hit->fastCollider->colliderNodes.front().GetWorldCenter());
    if (const Ref<Camera> camera = Camera::Primary()) weakpoint_indicator->SetForward(camera->Object().Forward());
}

Ref<ZombiePartDetectOnHit> ZombieBase::WeakPoints::FirstWeakPart() const {
    for (const Ref<ZombiePartDetectOnHit> candidate :
         ListBelow<ZombiePartDetectOnHit>(zombie->Object(), Which::Active)) {
        if (HasWeak(candidate->part)) return candidate;
    }
    return nullptr;
}

}  // namespace game
