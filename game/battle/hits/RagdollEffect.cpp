/*
 * Fills in the push for a force, a blast or both; fields that a call does not set keep their
 * earlier values.
 */
#include "game/battle/hits/RagdollEffect.hpp"

namespace game {
namespace {

constexpr float ShareOfLoneForce = 0.7f;
constexpr float HeightOfBlasts = -1;

}  // namespace

void RagdollEffect::SetForceEffect(const Vec3& push, const Vec3& point) {
    type = RagdollEffectType::Force;
    force = push * ShareOfLoneForce;
    forcePoint = point;
}

void RagdollEffect::SetExplosionEffect(float exforce, const Vec3& point, float exRadius) {
    type = RagdollEffectType::Explosion;
    explosionForce = exforce;
    explosionRadius = exRadius;
    // The given height is dropped: a blast at (3, 2, 5) is stored as (3, -1, 5).
    explosionPoint = {point.x, HeightOfBlasts, point.z};
}

void RagdollEffect::SetMixEffect(const Vec3& push, const Vec3& point, float exforce, const Vec3& exPoint,
                                 float exRadius) {
    SetExplosionEffect(exforce, exPoint, exRadius);
    // Has to follow `SetExplosionEffect`, which sets the type to `Explosion`.
    type = RagdollEffectType::Mix;
    force = push;
    forcePoint = point;
}

}  // namespace game
