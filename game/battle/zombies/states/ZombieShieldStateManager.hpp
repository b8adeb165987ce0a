#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The manager of a walker behind a shield, whose clips it plays in step with the body's. It hands the zombie to the
/// walk manager when the shield is blown away, and to the crawl manager when a leg is.
class ZombieShieldStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::BringShield; }

    /// A hit on the shield makes it flinch only when it blows the shield away.
    void BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) override;
    void OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) override;

private:
    const StateNames& Names() const override;
    void BeginWalking();
};

}  // namespace game
