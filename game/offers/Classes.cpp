#include "game/offers/Classes.hpp"

#include "game/offers/DailyBonusGuiController.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/PiggyBankUI.hpp"
#include "game/offers/PopupEquipDrone.hpp"
#include "game/offers/RecommendPackMng.hpp"

namespace game {

void ListOffersClasses() {
    Class::List<DailyBonusGuiController, DialogNotEnoughController, PiggyBankUI, PopupEquipDrone, RecommendPackMng>();
}

}  // namespace game
