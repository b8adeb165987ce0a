#include "game/offers/Classes.hpp"

#include "game/offers/DialogNotEnoughController.hpp"

namespace game {

void ListOffersClasses() { Class::List<DialogNotEnoughController>(); }

}  // namespace game
