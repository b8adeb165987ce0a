#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The manager of the dog.
class ZombieDogStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Dog; }

private:
    const StateNames& Names() const override;
};

}  // namespace game
