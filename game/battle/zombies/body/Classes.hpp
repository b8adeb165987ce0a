#pragma once

namespace game {

/// Those of the pool and the equipment too.
void ListZombieBodyClasses();

}  // namespace game
