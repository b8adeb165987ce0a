#pragma once

#include "engine/core/Math.hpp"
#include "game/Game.hpp"

namespace game {

enum class RagdollEffectType { None, Force, Explosion, Mix };

/// The push that a dead zombie's ragdoll gets. Points are in the world.
struct RagdollEffect {
    RagdollEffectType type = RagdollEffectType::None;
    Vec3 force;
    Vec3 forcePoint;
    Vec3 explosionPoint;  ///< always below the floor, so that the blast lifts the body
    float explosionForce = 0;
    float explosionRadius = 0;

    /// Keeps 70 % of the force.
    void SetForceEffect(const Vec3& push, const Vec3& point);
    void SetExplosionEffect(float exforce, const Vec3& point, float exRadius);
    /// Both at once, with all of the force.
    void SetMixEffect(const Vec3& push, const Vec3& point, float exforce, const Vec3& exPoint, float exRadius);
};

}  // namespace game
