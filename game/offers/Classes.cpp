#include "game/offers/Classes.hpp"

#include "game/offers/DailyBonusGuiController.hpp"
#include "game/offers/DialogLoginRewardController.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/PopupEquipDrone.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/PromoPackItem.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/offers/daily/DailyBonusGui.hpp"
#include "game/offers/daily/DialogDailyPack.hpp"
#include "game/offers/daily/DialogLoginReward.hpp"
#include "game/offers/daily/ItemDailyBonus.hpp"
#include "game/offers/guns/RecommendGunPopup.hpp"
#include "game/offers/guns/SaleUI.hpp"
#include "game/offers/guns/SaleoffEventController.hpp"
#include "game/offers/promos/Classes.hpp"

namespace game {

void ListOffersClasses() {
    Class::List<DailyBonusGuiController, DialogNotEnough, DialogNotEnoughController, PopupEquipDrone, PromoPackItem,
                PromoPackObject, RecommendPackMng>();
    Class::List<DailyBonusGui, DialogDailyPack, DialogDailyPackController, DialogLoginReward,
                DialogLoginRewardController, ItemDailyBonus>();
    Class::List<RecommendGunController, RecommendGunPopup, SaleUI, SaleUIController, SaleoffEventController>();
    ListPromoClasses();
}

}  // namespace game
