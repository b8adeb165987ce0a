#include "game/config/Classes.hpp"

namespace game {

void ListMapTables() {}

}  // namespace game
