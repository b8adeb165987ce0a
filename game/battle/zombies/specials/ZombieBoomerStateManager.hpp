#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The manager of the boomer.
class ZombieBoomerStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Boomer; }

private:
    const StateNames& Names() const override;
};

}  // namespace game
