#pragma once

#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

namespace game {

/// What the venom thrower and the scientist share: it walks until `CanThrow`, and throws from there as long as it can.
class ZombieThrower : public ZombieWalkingBase {
public:
    float distance = 0;  ///< the range of its throws

    float AGENT_HEIGHT() const override { return 2; }
    float AGENT_RADIUS() const override { return 0.6f; }
    int AGENT_PRIORITY() const override { return 25; }

    static void Describe(ClassList<ZombieThrower>& it);

protected:
    /// Seconds that it stands after it has stopped, to throw or because it got nowhere.
    static constexpr float MOVE_DELAY_PERIOD = 1;

    virtual void UpdateIdle(float deltaTime) = 0;
    virtual void UpdateMove(float deltaTime) = 0;
    virtual void UpdateDead() = 0;
    virtual void UpdateAttack(float deltaTime);

    /// What a thrower's `BeginAction` does at the least.
    void BeginThrowing(AnimAppearType apType);
    bool IsPlayerInRange() const { return DistanceToPlayer() < distance; }
    /// Whether its walk ends here. Ask it once in each step of a walk.
    bool ShouldStop(float deltaTime) { return IsSafeToChangeState() && (CanThrow() || IsStopable(deltaTime)); }

private:
    void ZombieUpdate(float deltaTime) override;
    void UpdateChangeState();

    std::optional<Vec3> uprightBox;  ///< the size of its box, kept while it crawls
};

}  // namespace game
