#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/payments/PurchaseItems.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

/// The plain card of a sale's pack: amount, discount and the button that buys it.
class EventPackObject : public Component {
public:
    /// `usdPrice` shows while the store gives no local price.
    void InitPackage(PurchaseItems itemInfo, float usdPrice, int amount, const std::string& saleoffinfo);
    /// Swings in, if its object has a `TweenScale` and a `TweenRotation`.
    void Show();
    void BtnBuyPack();

    static void Describe(ClassList<EventPackObject>& it);

private:
    Ref<Label> lblPrice, lblResourceAmount, lblSaleoffInfo;
    PurchaseItems m_purchaseItem{};
};

}  // namespace game
