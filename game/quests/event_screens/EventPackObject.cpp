#include "game/quests/event_screens/EventPackObject.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/payments/PaymentController.hpp"

namespace game {

void EventPackObject::Describe(ClassList<EventPackObject>& it) {
    FIELDS(lblPrice, lblResourceAmount, lblSaleoffInfo);
    METHODS(BtnBuyPack);
}

void EventPackObject::InitPackage(PurchaseItems itemInfo, float usdPrice, int amount, const std::string& saleoffinfo) {
    m_purchaseItem = itemInfo;
    lblPrice->SetText(PaymentController::GetLocalizedPrice(itemInfo, ToText(usdPrice)));
    lblResourceAmount->SetText(ZUtil::GetStringFormatNum(amount));
    lblSaleoffInfo->SetText(saleoffinfo);
}

void EventPackObject::Show() {
    const Ref<TweenScale> twScale = Get<TweenScale>();
    const Ref<TweenRotation> twRotation = Get<TweenRotation>();
    if (!twScale || !twRotation) return Object().SetLocalScale(1);
    twScale->Restart();
    twRotation->Restart();
}

void EventPackObject::BtnBuyPack() { PaymentController::instance()->purchaseItemClick(m_purchaseItem); }

}  // namespace game
