#include "game/offers/promos/PromoPackPumpkinItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/config/offers/RecommendPackRecord.hpp"
#include "game/payments/PaymentController.hpp"

namespace game {

void PromoPackPumpkinItem::Describe(ClassList<PromoPackPumpkinItem>& it) {
    FIELDS(packName, price, number);
    METHODS(BtnBuyPack);
}

void PromoPackPumpkinItem::UpdateInfo(const RecommendPackRecord& pack) {
    purchaseIdOfBtn = pack.purchaseId;
    packName->SetText(pack.name);
    price->SetText(PaymentController::GetLocalizedPrice(pack.purchaseId, ToText(pack.price)));
    const auto items = ConfigManager::instance()->configRecommendPackItem_Event()->GetListItemByPackID(pack.index);
    number->SetText(items.empty() ? "" : ToText(items.front()->amount));
}

void PromoPackPumpkinItem::BtnBuyPack() { PaymentController::instance()->purchaseItemClick(purchaseIdOfBtn); }

}  // namespace game
