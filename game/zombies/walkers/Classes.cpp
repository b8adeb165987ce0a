/*
 * Passes the four walker classes to `Class::List` in one call.
 */
#include "game/zombies/walkers/Classes.hpp"

#include "game/zombies/walkers/ZombieWalk.hpp"

namespace game {

void ListWalkerClasses() { Class::List<ZombieWalkingBase, ZombieWalk, ZombieMachinist, ZombiePoliceman>(); }

}  // namespace game
