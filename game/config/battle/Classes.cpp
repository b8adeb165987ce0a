#include "game/config/Classes.hpp"

namespace game {

void ListBattleTables() {}

}  // namespace game
