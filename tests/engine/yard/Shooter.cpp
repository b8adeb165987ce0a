/*
 * Runs two endless routines, one for shots and one for grenades, that each wait, choose the
 * nearest living walker and act on it. A shot goes from the chosen capsule's middle, plus some
 * spread, to `FireAt`, which casts the ray in two stages: against walls and outlines first, then
 * against the capsules of each figure met. So the walker that is wounded need not be the one that
 * was aimed at.
 */
#include "tests/engine/yard/Shooter.hpp"

#include "engine/animation/BoneCapsules.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "tests/engine/yard/Grenade.hpp"
#include "tests/engine/yard/Horde.hpp"
#include "tests/engine/yard/Walker.hpp"

namespace yard {
namespace {

Vec3 AnyPartOf(const Walker& walker) {
    const std::vector<BoneCapsule>& all = walker.capsules->capsules;
    const BoneCapsule& chosen = all.at(static_cast<std::size_t>(Random::Shared().Below(static_cast<int>(all.size()))));
    // The middle is taken in the bone's own space and then moved to the world, so it follows the
    // pose.
    return chosen.bone->ToWorld((chosen.from + chosen.to) / 2.f);
}

}  // namespace

void Shooter::Describe(ClassList<Shooter>& it) {
    FIELDS(horde, grenade, tracer, range, shotSeconds, throwSeconds, spread, shotForce);
}

void Shooter::OnEnable() {
    Run(KeepFiring());
    Run(KeepThrowing());
}

Routine Shooter::KeepFiring() {
    while (true) {
        co_await Seconds(shotSeconds);
        const Ref<Walker> target = ChooseTarget();
        // Without a target the last shot's line is hidden, and the routine goes on to its next
        // wait.
        tracer->SetOn(static_cast<bool>(target));
        if (!target) continue;
        const Vec3 aim = AnyPartOf(*target);
        FireAt(aim + Random::Shared().InSphere(spread));
    }
}

Routine Shooter::KeepThrowing() {
    while (true) {
        co_await Seconds(throwSeconds);
        const Ref<Walker> target = ChooseTarget();
        if (!target) continue;
        const Ref<SceneObject> thrown = ObjectPool::Named("Debris")->Spawn(grenade, Object().Position());
        thrown->Get<Grenade>()->ThrowAt(target->Object().Position());
    }
}

/// The nearest living one in range, or none.
Ref<Walker> Shooter::ChooseTarget() const {
    Ref<Walker> nearest;
    // Starting from the range makes it the limit: at 11, a walker at exactly 11 is passed over. Of
    // two at the same distance the earlier in the list stays.
    float nearestDistance = range;
    for (const Ref<Walker> walker : horde->Walkers()) {
        const float distance = glm::distance(walker->Object().Position(), Object().Position());
        if (!walker->IsAlive() || distance >= nearestDistance) continue;
        nearest = walker;
        nearestDistance = distance;
    }
    return nearest;
}

void Shooter::FireAt(const Vec3& point) {
    const Vec3 muzzle = Object().Position();
    const Vec3 direction = Normalised(point - muzzle);
    const std::optional<Hit> wall = Physics::CastRay(muzzle, direction, Physics::Far, Layer::Mask(Layer::Ground));
    float length = wall ? wall->distance : Physics::Far;

    // Outlines overlap, so the first one met need not hold the nearest capsule: each wound found shortens the ray.
    std::optional<BoneCapsules::Hit> wound;
    Physics::CastRayAll(met, muzzle, direction, length, Layer::Mask(Layer::Zombie));
    for (const Hit& hit : met) {
        // With a wall at 9, a capsule at 7 cuts the ray to 7. A later figure then counts with a
        // capsule at 6, but not with one at 8.
        if (const auto nearer = hit.collider->Get<BoneCapsules>()->CastRay(muzzle, direction, length)) {
            wound = nearer;
            length = nearer->distance;
        }
    }
    tracer->points = {muzzle, muzzle + direction * length};
    if (wound) wound->bone->InParents<Walker>()->Shoot(wound->bone, wound->point, direction * shotForce);
}

}  // namespace yard
