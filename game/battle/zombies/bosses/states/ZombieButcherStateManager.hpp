#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// A manager for a butcher whose clips are chosen by tables. `ZombieBossButcher` has an animator in its place.
class ZombieButcherStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Butcher; }

    void InitCurrentLayer() override;
    void Appear(AnimAppearType apType) override { PlayAppearance(apType); }
    void Howl() override { Request(ZombieState::Howl); }
    void Move() override;
    void BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) override;
    void OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) override;

private:
    const StateNames& Names() const override;
};

}  // namespace game
