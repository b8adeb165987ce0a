#pragma once

namespace game {

void ListZombieClasses();

}  // namespace game
