#include "game/zombies/Classes.hpp"

#include "game/zombies/TargetPositionZombie.hpp"
#include "game/zombies/ZombieBase.hpp"

namespace game {

void ListZombieClasses() { Class::List<TargetPositionZombie, ZombieBase>(); }

}  // namespace game
