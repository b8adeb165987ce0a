#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The chief's manager. Only the breaking of his armour makes him flinch, and he needs no pause between two blows.
class ZombieChiefStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Chief; }

    void InitCurrentLayer() override;
    void Appear(AnimAppearType apType) override { PlayAppearance(apType); }
    void Howl() override { Request(ZombieState::Howl); }
    void BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) override;
    void OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) override;

private:
    const StateNames& Names() const override;
};

}  // namespace game
