#include "game/battle/zombies/fliers/ZombieCeilingStateManager.hpp"

#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieCeilingStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "CrawlCeiling.Idle"},
        {ZombieState::Move, "CrawlCeiling.Move"},
        {ZombieState::Attack, "CrawlCeiling.Attack"},
        {ZombieState::BeHit, "BeHitCC.", {StateNames::Parts, StateNames::Skills, StateNames::Burns}},
        {ZombieState::Dead, "DeadCC.", {StateNames::Parts, StateNames::Skills, StateNames::Burns}},
    };
    return names;
}

}  // namespace game
