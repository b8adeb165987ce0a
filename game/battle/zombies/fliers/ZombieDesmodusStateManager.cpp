#include "game/battle/zombies/fliers/ZombieDesmodusStateManager.hpp"

#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieDesmodusStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "Desmodus.Idle"},
        {ZombieState::Move, "Desmodus.Move"},
        {ZombieState::Attack, "Desmodus.Attack"},
        {ZombieState::BeHit, "BeHitCC.", {StateNames::Parts, StateNames::Skills}},
        {ZombieState::Dead, "DeadCC.", {StateNames::Parts, StateNames::Skills}},
    };
    return names;
}

}  // namespace game
