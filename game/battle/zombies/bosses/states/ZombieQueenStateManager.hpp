#pragma once

#include "game/battle/zombies/states/StateNames.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The manager of the queen's family, which has no states. She drives her animator herself, and never attaches it.
class ZombieQueenStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Queen; }

private:
    const StateNames& Names() const override {
        static const StateNames none(std::initializer_list<StateNames::Group>{});
        return none;
    }
};

}  // namespace game
