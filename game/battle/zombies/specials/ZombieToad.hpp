#pragma once

#include "engine/animation/Curve.hpp"
#include "game/battle/zombies/specials/ZombieExploder.hpp"

namespace game {

/// It comes in hops, never stops for being stuck, beats down what is in its way, and bursts the moment that it dies.
class ZombieToad : public ZombieExploder {
public:
    // Set by its template.
    Curve curve;                ///< the share of `height`, by the seconds since it set off
    Ref<SceneObject> myShadow;  ///< stays on the ground; may be none

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Toad; }

    void CacheStateManager() override;
    bool SetNavigationMaxSpeed(float maxSpeed) override;
    /// Also begins a new run of hops.
    void Move() override;
    void AttackObstacle(Ref<ObstacleBase> obs) override;
    void ObstacleDown() override;

    static void Describe(ClassList<ZombieToad>& it);

private:
    float Countdown(float /*clipSeconds*/) const override { return 0; }
    bool IsFlammable() const override { return false; }
    void Advance(float deltaTime) override;
    void OnPlayerReached(float deltaTime) override;
    /// Puts the body that far above its explorer.
    void Lift(float above);

    float timeJump = 0;  ///< seconds since it set off
    float height = 0;    ///< of its hops
};

}  // namespace game
