#include "engine/core/Log.hpp"
#include "engine/core/Numbers.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/config/offers/KLootBox.hpp"
#include "game/config/offers/RecommendPackRecord.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/offers/cards/TextIds.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/shop/boxes/BoxViews.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/ui/PlainBoxes.hpp"

namespace game {

void PromoPackObject::BtnBuyPack() {
    if (purchaseIdOfBtn >= 0 || PurchaseItems{purchaseIdOfBtn} == PurchaseItems::RestorePurchase) {
        PaymentController::instance()->purchaseItemClick(purchaseIdOfBtn);
    } else if (IsChestCard()) {
        AskToOpenChest();
    } else {
        BuyWithGold();
    }
}

void PromoPackObject::BuyWithGold() const {
    if (cofItemPack_temp.empty()) return Log::Warning("the pack \"{}\" holds nothing", cofPack_temp->name);
    const RecommendPackItemRecord& item = *cofItemPack_temp.front();
    const int price = IsSaleOffNoreload(*cofPack_temp) ? NoReloadSale::Price : Whole(cofPack_temp->price);
    GuiPayment::BuyItemInGame(-purchaseIdOfBtn, item.icon, item.amount, price, PriceType::PriceTypePay, {},
                              ZUtil::GetString(item.totalGold));
}

void PromoPackObject::AskToOpenChest() {
    const Row<KLootBox> chest = Chest();
    if (!chest || chest->gold <= 0 || !LootBoxManager::HasContents(*chest)) return;
    // The card may be gone by the time of the answer: its list can be rebuilt behind the question.
    const auto buy = [card = Ref(this), chest] {
        if (!ZSystem::instance()->AddPayMoney(-chest->gold)) return;
        LootBoxOpeningUI::Show(chest, std::nullopt, true, true);
        if (card) card->DroneObj->SetOn(chest->canForceGetDrone());
    };
    ShowPriceBox(ChestNameOf(*chest), TextId::OpenChestQuestion, PriceType::PriceTypePay, chest->gold,
                 On(ZSystem::instance(), buy));
}

}  // namespace game
