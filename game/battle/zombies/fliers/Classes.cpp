#include "game/battle/zombies/fliers/Classes.hpp"

#include "game/battle/zombies/fliers/ZombieCrawlCeiling.hpp"
#include "game/battle/zombies/fliers/ZombieDesmodus.hpp"

namespace game {

void ListFlierClasses() { Class::List<RouteZombie, ZombieDesmodus, ZombieCrawlCeiling>(); }

}  // namespace game
