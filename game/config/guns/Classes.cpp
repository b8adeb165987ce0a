#include "game/config/Classes.hpp"

namespace game {

void ListGunTables() {}

}  // namespace game
