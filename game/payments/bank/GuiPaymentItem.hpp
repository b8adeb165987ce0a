#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class ScrollView;
class Sprite;
}  // namespace engine

namespace game {

struct PackConfig;

/// The card of one row of the bank's own pack table, with the amounts and prices of the player's store.
/// It hides a part by scaling it to zero.
class GuiPaymentItem : public Component {
public:
    /// Fills the card; called once.
    void SetUp(Row<PackConfig> row, Ref<ScrollView> view);

    /// Buys the pack, or says why it cannot be bought.
    void OnClick();

    /// Write "sold out" or "in use" in place of the price; `PaymentController` then refuses the purchase.
    void CheckSoldOut();
    void CheckInUse();

    /// Highlights the card if it sells this shop item.
    void RefreshOverYellow(int itemId);

    static bool IsSaleOffNoreload(const PackConfig& row);

    static void Describe(ClassList<GuiPaymentItem>& it);

private:
    struct Terms;
    static Terms TermsOf(const PackConfig& row);

    void ShowBonus(const Terms& terms);
    void ShowAmount(const Terms& terms);
    void ShowPrice(const Terms& terms);
    void ShowFormerValue(const Terms& terms);
    void ShowNote(const Terms& terms);
    void BuyInGame() const;

    void OnFrame() override;
    void CheckSaleOffNoReload();
    void CheckRemainTimeSaleOff();
    void EndSaleOff();

    Row<PackConfig> config;
    Ref<Sprite> icon, spBoostInfi, spYellow, linePrice1;
    Ref<SceneObject> amountPos, specNotePos, fakePricePos1, fakePricePos2, bonusGO;
    Ref<Label> lbAmount, lbSpecNote, tooltip1, tooltip2, lbNameBonus, lbBonus, lbBonusSpec, TimeSaleOff;

    // The price of gold and cash, and that of everything else.
    Ref<SceneObject> bankGrGO, itemExtraGrGO, iconGoldEx, iconCashEx;
    Ref<Label> lbPrice, lbPriceEx;

    bool isSaleOffNoreload = false;       ///< it shows the sale
    bool isCheckSaleOffNoreload = false;  ///< it has found a sale, and looks for no other
    int shownSaleSeconds = -1;
};

}  // namespace game
