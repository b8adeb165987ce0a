#include "game/Game.hpp"

namespace game {

void ListGameClasses() {}

}  // namespace game
