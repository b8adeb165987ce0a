#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"

namespace engine {
class Button;
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// Tells of an hour in which the bank sells one of the lasting boosts for less.
class BoostSaleUI : public Component {
public:
    // In gold.
    static constexpr int SALE_OFF_PRICE_NORELOAD = 1400;
    static constexpr int SALE_OFF_PRICE_INFIBULLET = 400;
    static constexpr int SALE_OFF_PRICE_DOUBLECASH = 700;
    static constexpr int SALE_OFF_PRICE_NEVERREPAIR = 500;

    /// 0 for a boost that is never on sale.
    static int GetPriceSaleOffBoost(BoostItems boost);
    /// Its id among the bank's items; 0 for a value that is no boost.
    static int GetIdItemByBoostID(BoostItems boost);

    /// Starts the hour anew.
    void ShowSale(BoostItems boost);
    void BtnCloseClick();
    void BtnShopClick();

    static void Describe(ClassList<BoostSaleUI>& it);

private:
    void OnFrame() override;

    Ref<Sprite> iconGun;
    Ref<Label> namegun, remainTime, price, percent, priceOld;
    Ref<Button> btnShop;
    std::optional<int> secondsShown;
};

/// Writes a boost's name in capitals, and its hint as a sentence. Nothing carries it.
class BoostHint : public Component {
public:
    Ref<Label> Name, Hint;

    static void Describe(ClassList<BoostHint>& it);

private:
    void OnStart() override;
};

/// Says which boost a widget stands for. Nothing carries it.
class BoostItemID : public Component {
public:
    BoostItems ItemID{};

    static void Describe(ClassList<BoostItemID>& it);
};

}  // namespace game
