#include "game/config/Classes.hpp"

namespace game {

void ListEventTables() {}

}  // namespace game
