#include "game/services/Classes.hpp"

#include "game/services/offerwalls/FyberManager.hpp"

namespace game {

void ListOfferWallClasses() { Class::List<FyberManager>(); }

}  // namespace game
