#include "game/config/Classes.hpp"

namespace game {

void ListSeasonTables() {}

}  // namespace game
