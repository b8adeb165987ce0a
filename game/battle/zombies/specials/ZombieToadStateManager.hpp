#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The manager of the toad, which never flinches.
class ZombieToadStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Toad; }
    void BeHit(ZombiePart /*beHitPart*/, AnimSkill /*beHitSkill*/, bool /*isExplode*/) override {}

private:
    const StateNames& Names() const override;
};

}  // namespace game
