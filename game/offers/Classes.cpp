#include "game/offers/Classes.hpp"

#include "game/offers/DailyBonusGuiController.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/RecommendPackMng.hpp"

namespace game {

void ListOffersClasses() { Class::List<DailyBonusGuiController, DialogNotEnoughController, RecommendPackMng>(); }

}  // namespace game
