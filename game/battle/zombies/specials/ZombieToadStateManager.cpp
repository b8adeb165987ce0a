#include "game/battle/zombies/specials/ZombieToadStateManager.hpp"

#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieToadStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "Toad.Idle"},
        {ZombieState::Move, "Toad.Move"},
        {ZombieState::Stand, "Toad.Stand"},
        {ZombieState::Landing, "Toad.ToEarth"},
        {ZombieState::Attack, "Toad.Attack"},
        {ZombieState::BeHit, "BeHitToad.", {StateNames::Parts, StateNames::Skills}},
        {ZombieState::Dead, "DeadToad.", {StateNames::Parts, StateNames::Skills}},
    };
    return names;
}

}  // namespace game
