#include "game/battle/zombies/specials/Classes.hpp"

#include "game/battle/zombies/specials/ZombieBoomer.hpp"
#include "game/battle/zombies/specials/ZombieDog.hpp"
#include "game/battle/zombies/specials/ZombieScientist.hpp"
#include "game/battle/zombies/specials/ZombieToad.hpp"
#include "game/battle/zombies/specials/ZombieVenom.hpp"

namespace game {

void ListSpecialZombieClasses() {
    Class::List<ZombieDog, ZombieExploder, ZombieBoomer, ZombieToad, ZombieThrower, ZombieVenom, ZombieScientist>();
}

}  // namespace game
