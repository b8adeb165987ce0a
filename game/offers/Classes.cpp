#include "game/offers/Classes.hpp"

#include "game/offers/DailyBonusGuiController.hpp"
#include "game/offers/DialogNotEnoughController.hpp"

namespace game {

void ListOffersClasses() { Class::List<DailyBonusGuiController, DialogNotEnoughController>(); }

}  // namespace game
