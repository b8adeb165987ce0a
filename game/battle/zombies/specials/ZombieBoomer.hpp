#pragma once

#include "game/battle/zombies/specials/ZombieExploder.hpp"

namespace game {

/// Slow and swollen. It plays its death through before it bursts, and waits at an obstacle for others to break it.
class ZombieBoomer : public ZombieExploder {
public:
    bool selfExplore = false;  ///< it blew itself up, and so hurts the player at any distance

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Boomer; }

    void CacheStateManager() override;
    void AttackObstacle(Ref<ObstacleBase> obs) override;

private:
    void PrepareEntrance(AppearanceType& /*appType*/) override { selfExplore = false; }
    float Countdown(float clipSeconds) const override { return clipSeconds + SlowMotionLeft().value_or(0); }
    bool IsFlammable() const override { return true; }
    bool BlastReachesPlayer() const override { return selfExplore || ZombieExploder::BlastReachesPlayer(); }
    void Advance(float deltaTime) override;
    void OnPlayerReached(float deltaTime) override;
};

}  // namespace game
