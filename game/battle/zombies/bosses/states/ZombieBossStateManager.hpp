#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// A manager for a stone thrower whose clips are chosen by tables. `ZombieBoss1` has an animator in its place.
class ZombieBossStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Boss; }

    void Throw(AnimAttackType atType) override { RequestBlow(ZombieState::Throw, atType); }
    void BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) override;

private:
    const StateNames& Names() const override;
};

}  // namespace game
