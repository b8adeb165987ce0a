#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The ceiling crawler's manager.
class ZombieCeilingStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::CrawlCeiling; }

private:
    const StateNames& Names() const override;
};

}  // namespace game
