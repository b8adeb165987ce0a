#include "game/config/Classes.hpp"

namespace game {

void ListProgressTables() {}

}  // namespace game
