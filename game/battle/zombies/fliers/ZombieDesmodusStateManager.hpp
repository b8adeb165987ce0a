#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The bat's manager. A bat has no reaction to burning.
class ZombieDesmodusStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Desmodus; }

private:
    const StateNames& Names() const override;
};

}  // namespace game
