#include "game/zombies/Classes.hpp"

#include "game/zombies/TargetPositionZombie.hpp"
#include "game/zombies/ZombieBase.hpp"
#include "game/zombies/bosses/TrollRunStepEffect.hpp"

namespace game {

void ListZombieClasses() { Class::List<TargetPositionZombie, TrollRunStepEffect, ZombieBase>(); }

}  // namespace game
