#include "game/battle/zombies/specials/ZombieDogStateManager.hpp"

#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieDogStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "Dog.Idle"},
        {ZombieState::Move, "Dog.Move"},
        {ZombieState::Attack, "Dog.Attack"},
        {ZombieState::BeHit, "BeHitDog.", {StateNames::Parts, StateNames::Skills}},
        {ZombieState::Dead, "DeadDog.", {StateNames::Parts, StateNames::Skills}},
    };
    return names;
}

}  // namespace game
