#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The manager of the upright walker. It picks the gait by the speed, and hands a zombie that loses a leg to the crawl
/// manager.
class ZombieWalkStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Normal; }

    void Appear(AnimAppearType apType) override { PlayAppearance(apType); }
    void Throw(AnimAttackType atType) override { RequestBlow(ZombieState::Throw, atType); }
    void Buff(AnimAttackType atType) override { RequestBlow(ZombieState::Buff, atType); }
    void Jump() override { RequestWhenFree(ZombieState::Jump); }
    void ClimbUp() override { RequestWhenFree(ZombieState::ClimbUp, AnimLock::Disappear); }
    void ClimbDown() override { RequestWhenFree(ZombieState::ClimbDown, AnimLock::Disappear); }
    void BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) override;
    void Dead(ZombiePart beDeadPart, AnimSkill beHitSkill, AnimStrength beHitStrength) override;

    /// Draws one of the three gaits that suit the speed, and asks for `Idle`, from where the new gait starts.
    void SetMoveSpeed(float moveSpeed) override;
    /// Draws one of the two charging gaits.
    void SetMoveType() override;

    void OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) override;

private:
    const StateNames& Names() const override;
    void OnIdleAfter(const AnimationInfo& previous);
};

}  // namespace game
