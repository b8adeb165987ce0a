#include "game/services/Classes.hpp"

#include "game/services/offerwalls/FyberManager.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"

namespace game {

void ListOfferWallClasses() { Class::List<FyberManager, TapjoyManager>(); }

}  // namespace game
