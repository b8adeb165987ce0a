#include "game/offers/promos/Classes.hpp"

#include "game/offers/promos/DialogFirstPurchaseController.hpp"
#include "game/offers/promos/DialogPromoPackController.hpp"
#include "game/offers/promos/DialogSkinPack.hpp"
#include "game/offers/promos/DialogSpecialOfferController.hpp"
#include "game/offers/promos/OfferFrame.hpp"
#include "game/offers/promos/PromoPackIntro.hpp"
#include "game/offers/promos/PromoPackPumpkinItem.hpp"

namespace game {

void ListPromoClasses() {
    Class::List<DialogFirstPurchase, DialogFirstPurchaseController, DialogPromoPack, DialogPromoPackController,
                DialogSkinPack, DialogSpecialOffer, DialogSpecialOfferController, DialogSpecialOfferForm2,
                DialogSpecialOfferForm2Controller, OfferFrame, PromoPackIntro, PromoPackPumpkinItem>();
}

}  // namespace game
