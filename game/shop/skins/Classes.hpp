#pragma once

#include "game/Game.hpp"

namespace game {

void ListSkinClasses();

}  // namespace game
