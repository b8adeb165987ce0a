/*
 * Passes the special zombies to `Class::List`; `ZombieExploder` and `ZombieThrower` are among
 * them, though no include bears their names.
 */
#include "game/zombies/specials/Classes.hpp"

#include "game/zombies/specials/ZombieBoomer.hpp"
#include "game/zombies/specials/ZombieDog.hpp"
#include "game/zombies/specials/ZombieScientist.hpp"
#include "game/zombies/specials/ZombieToad.hpp"
#include "game/zombies/specials/ZombieVenom.hpp"

namespace game {

void ListSpecialZombieClasses() {
    Class::List<ZombieDog, ZombieExploder, ZombieBoomer, ZombieToad, ZombieThrower, ZombieVenom, ZombieScientist>();
}

}  // namespace game
