#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The manager of the scientist. Its throw is its attack, a flinch costs it the flask, and its death sets off its
/// burst.
class ZombieScientistStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Scientist; }

    void Appear(AnimAppearType apType) override { PlayAppearance(apType); }
    void Throw(AnimAttackType atType) override { Attack(atType); }
    void Buff(AnimAttackType atType) override { RequestBlow(ZombieState::Buff, atType); }
    void Jump() override { RequestWhenFree(ZombieState::Jump); }
    void ClimbUp() override { RequestWhenFree(ZombieState::ClimbUp, AnimLock::Disappear); }
    void ClimbDown() override { RequestWhenFree(ZombieState::ClimbDown, AnimLock::Disappear); }
    /// Whatever killed it, it dies as if by the head.
    void Dead(ZombiePart beDeadPart, AnimSkill beHitSkill, AnimStrength beHitStrength) override;

    /// Takes the first gait of those that suit the speed.
    void SetMoveSpeed(float moveSpeed) override;
    void SetMoveType() override;

    void OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) override;

private:
    const StateNames& Names() const override;
};

}  // namespace game
