#pragma once

#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

namespace game {

/// Small and fast. It makes no entrance, runs to a spot before the player, and bites from a leap's length away.
class ZombieDog : public ZombieWalkingBase {
public:
    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Dog; }
    float AGENT_HEIGHT() const override { return 0.5f; }
    float AGENT_RADIUS() const override { return 0.4f; }
    int AGENT_PRIORITY() const override { return 40; }

    void CacheStateManager() override;
    void ChooseDestination() override;

private:
    void BeginAction(AppearanceType appType) override;
    void ZombieUpdate(float deltaTime) override;
    void UpdateIdle(float deltaTime);
    void UpdateMove(float deltaTime);
    bool CanBite() const;
};

}  // namespace game
