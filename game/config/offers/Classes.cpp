#include "game/config/Classes.hpp"

namespace game {

void ListOfferTables() {}

}  // namespace game
