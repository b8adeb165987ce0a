#pragma once

#include "game/Game.hpp"

namespace game {

void ListModClasses();

}  // namespace game
