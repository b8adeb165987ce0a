/*
 * Passes the walker classes to Class::List in one call, ZombieWalkingBase first.
 */
#include "game/battle/zombies/walkers/Classes.hpp"

#include "game/battle/zombies/walkers/ZombieWalk.hpp"

namespace game {

void ListWalkerClasses() { Class::List<ZombieWalkingBase, ZombieWalk, ZombieMachinist, ZombiePoliceman>(); }

}  // namespace game
