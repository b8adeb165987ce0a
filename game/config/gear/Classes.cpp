#include "game/config/Classes.hpp"

namespace game {

void ListGearTables() {}

}  // namespace game
