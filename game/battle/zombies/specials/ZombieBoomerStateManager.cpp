#include "game/battle/zombies/specials/ZombieBoomerStateManager.hpp"

#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieBoomerStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "Boomer.Idle"},
        {ZombieState::Move, "Boomer.Move"},
        {ZombieState::Attack, "Boomer.Attack"},
        {ZombieState::BeHit, "BeHitBoomer.", {StateNames::Parts, StateNames::Skills}},
        {ZombieState::Dead, "DeadBoomer.", {StateNames::Parts, StateNames::Skills}},
    };
    return names;
}

}  // namespace game
