/*
 * Holds a crosshair on one hit shape from `SetTarget` until the target is released or its zombie
 * dies. Each frame decides only whether the mark is seen; the place is set by
 * `UpdateTargetPosition`, which has to be called from outside for the mark to follow a moving
 * target.
 */
#include "game/battle/hud/AutoTargetCrosshair.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"

namespace game {

void AutoTargetCrosshair::Describe(ClassList<AutoTargetCrosshair>& it) { FIELDS(crosshair); }

void AutoTargetCrosshair::SetTarget(Ref<FastCollider> target, int order) {
    constexpr float FirstScale = 0.1f, GrowingSeconds = 0.25f;
    if (!isFree() || !target) return;
    myTarget = target;
    zOrder = order;
    // Placed before it is switched on, so that it does not flash up at the last target's position.
    UpdateTargetPosition();

    // A tween still running would work on the same scale as the new one.
    Tween::Kill(tweener1);
    crosshair->SetLocalScale(FirstScale);
    crosshair->SetOn(true);
    tweener1 = Tween::Scale(crosshair, Vec3(1), GrowingSeconds, {.easing = Easing::QuadIn});
}

void AutoTargetCrosshair::OnFrame() {
    if (!myTarget) return Visible();
    const Ref<ZombiePartDetectOnHit> part = myTarget->Get<ZombiePartDetectOnHit>();
    // A shape without a hit part or a zombie has nobody who could die, so its mark stays until it
    // is released.
    if (const Ref<ZombieBase> zombie = part ? part->Zombie() : nullptr; zombie && zombie->isDead())
        return DisableTarget(myTarget);
    // In the player's space z points forward: a target at z -2 is behind, and the mark is hidden
    // but keeps its target.
    crosshair->SetOn(Player().Object().ToLocal(myTarget->Object().Position()).z > 0);
}

void AutoTargetCrosshair::UpdateTargetPosition() {
    constexpr float DepthOfOrder = 0.00001f;
    if (!myTarget || myTarget->colliderNodes.empty()) return;
    const Vec3 pixels = Player().mainCamera->ToScreen(myTarget->colliderNodes[0].GetWorldCenter());
    // A projection without a finite result leaves the mark where it was.
    if (!IsFinite(pixels)) return;
    // The order only shifts the depth: order 3 gives z 0.00003.
    Object().SetLocalPosition({UiRoot::PixelsToUnits(pixels), static_cast<float>(zOrder) * DepthOfOrder});
}

void AutoTargetCrosshair::DisableTarget(Ref<FastCollider> target) {
    // A caller that names a shape which is no longer followed cannot release the current one.
    if (myTarget != target) return;
    myTarget = nullptr;
    Visible();
}

void AutoTargetCrosshair::Visible() {
    Tween::Kill(tweener1);
    crosshair->SetOn(false);
}

}  // namespace game
