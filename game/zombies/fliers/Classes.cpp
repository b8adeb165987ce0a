/*
 * Passes three flier classes to `Class::List`; `RouteZombie` arrives through another class's
 * header.
 */
#include "game/zombies/fliers/Classes.hpp"

#include "game/zombies/fliers/ZombieCrawlCeiling.hpp"
#include "game/zombies/fliers/ZombieDesmodus.hpp"

namespace game {

void ListFlierClasses() { Class::List<RouteZombie, ZombieDesmodus, ZombieCrawlCeiling>(); }

}  // namespace game
