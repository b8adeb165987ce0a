#include "game/payments/bank/GuiPaymentItem.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/DragHandle.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/offers/PackConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/cards/TextIds.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/payments/bank/TextIds.hpp"
#include "game/profile/UserData.hpp"

namespace game {

/// What a row offers on the player's store.
struct GuiPaymentItem::Terms {
    int amount, bonus;
    float price, newPrice;
    bool isPlain = false;  ///< whole prices, and no store products, free texts, limited or daily packs

    /// The price in the game, or without a store product.
    float PlayersPrice() const { return Profile().newUserVersion >= 1 ? newPrice : price; }
};

namespace {

using Tab = GuiPayment::TabIndex;

constexpr int SoldByTheStore = 0;  // of `PackConfig::priceType`
constexpr float UnseenAlpha = 0.007f;
constexpr int DailyAmountFontSize = 24;
constexpr float ExclusiveX = 80;
constexpr float RoomForPackNote = 30, RoomForName = 13;

void HidePart(SceneObject& part) { part.SetLocalScale(0); }
void ShowPart(SceneObject& part) { part.SetLocalScale(1); }
void Lift(SceneObject& part, float units) { part.SetLocalPosition(part.LocalPosition() + Vec3{0, units, 0}); }

/// `None` unless it is the icon of a boost that is owned for good.
BoostItems LastingBoostOfIcon(std::string_view icon) {
    if (icon == "InfiBullet") return BoostItems::NoLimitBullet;
    if (icon == "NoReload") return BoostItems::NeverReload;
    if (icon == "DoubleCash") return BoostItems::DoubleGold;
    return icon == "NeverRepair" ? BoostItems::NeverRepair : BoostItems::None;
}

}  // namespace

void GuiPaymentItem::Describe(ClassList<GuiPaymentItem>& it) {
    FIELDS(bankGrGO, lbPrice, icon, amountPos, lbAmount, specNotePos, lbSpecNote, fakePricePos1, tooltip1, linePrice1,
           fakePricePos2, tooltip2, itemExtraGrGO, iconGoldEx, iconCashEx, lbPriceEx, lbNameBonus, lbBonus, lbBonusSpec,
           bonusGO, spBoostInfi, spYellow, TimeSaleOff);
    METHODS(OnClick);
}

// ---- Filling it

GuiPaymentItem::Terms GuiPaymentItem::TermsOf(const PackConfig& row) {
    switch (ZSystem::instance()->paymentStore) {
    case ePaymentStore::iOSStore: return {row.iOSValue(), row.iOSBonus, row.iOSPrice, row.iOSNewPrice};
    case ePaymentStore::Winphone8Store: return {row.value(), row.bonus, row.wp8Price, row.wp8NewPrice};
    case ePaymentStore::NaverStore:
        return {row.nIAValue, row.nIABonus, static_cast<float>(row.nIAPrice), static_cast<float>(row.nIANewPrice),
                true};
    default: return {row.value(), row.bonus, row.Price, row.newPrice};
    }
}

void GuiPaymentItem::SetUp(Row<PackConfig> row, Ref<ScrollView> view) {
    Get<DragHandle>()->view = view;
    config = row;
    if (ZSystem::instance()->paymentStore == ePaymentStore::TStore) return;
    const Terms terms = TermsOf(*row);
    if (terms.amount == 0) return Get<Widget>()->SetAlpha(UnseenAlpha);

    ShowBonus(terms);
    ShowAmount(terms);
    ShowPrice(terms);
    icon->SetSpriteName(row->icon);
    if (icon->Look()) icon->NaturalSize();
    ShowFormerValue(terms);
    ShowNote(terms);
    CheckSaleOffNoReload();
}

void GuiPaymentItem::ShowBonus(const Terms& terms) {
    if (terms.bonus != 0) {
        lbBonus->SetText(fmt::format("+{}%", terms.bonus));
        lbBonusSpec->SetText("");
    } else if (!config->bonusText.empty() && !terms.isPlain) {
        lbNameBonus->SetText("");
        lbBonus->SetText("");
        lbBonusSpec->SetText(config->bonusText);
    } else {
        HidePart(*bonusGO);
    }
}

void GuiPaymentItem::ShowAmount(const Terms& terms) {
    const std::string amount = ZUtil::GetStringFormatNum(terms.amount);
    const bool isDaily = config->paymentType == PackConfig::DailyPack && !terms.isPlain;
    if (isDaily) lbAmount->SetFontSize(DailyAmountFontSize);
    lbAmount->SetText(isDaily ? ZUtil::ParseString(TextId::AmountEachDay, amount) : "+" + amount);

    const BoostItems boost = LastingBoostOfIcon(config->icon);
    const bool isEndless =
        terms.isPlain ? boost == BoostItems::NoLimitBullet || boost == BoostItems::NeverReload : IsLasting(boost);
    if (!isEndless) return HidePart(spBoostInfi->Object());
    lbAmount->SetText("");
    spBoostInfi->NaturalSize();
}

void GuiPaymentItem::ShowPrice(const Terms& terms) {
    const PriceType currency{config->priceType};
    if (currency == PriceType::PriceCanNotBuy) {
        lbPrice->SetText("$ " + ToText(terms.price));
        lbPriceEx->SetText("Exclusive");
        const Vec3 place = lbPriceEx->Object().LocalPosition();
        lbPriceEx->Object().SetLocalPosition({ExclusiveX, place.y, place.z});
    } else if (terms.isPlain) {
        lbPrice->SetText("$ " + ZUtil::GetStringFormatNum(Whole(terms.PlayersPrice())));
        lbPriceEx->SetText(ZUtil::GetStringFormatNum(Whole(terms.PlayersPrice())));
    } else if (config->paymentIdx < 0) {
        lbPrice->SetText("$ " + ToText(terms.PlayersPrice()));
        lbPriceEx->SetText(ShopItems::PriceText(terms.PlayersPrice()));
    } else {
        const std::string local = PaymentController::GetLocalizedPrice(config->paymentIdx, ToText(terms.price));
        lbPrice->SetText(local);
        lbPriceEx->SetText(local);
    }

    const Tab tab{config->tagIndex};
    HidePart(tab == Tab::Gold || tab == Tab::Cash ? *itemExtraGrGO : *bankGrGO);
    if (currency != PriceType::PriceTypePay) HidePart(*iconGoldEx);
    if (currency != PriceType::PriceTypeGame) HidePart(*iconCashEx);
}

void GuiPaymentItem::ShowFormerValue(const Terms& terms) {
    if (!config->fakePrice.empty() && !terms.isPlain) {
        HidePart(*fakePricePos1);
        return tooltip2->SetText(config->fakePrice);
    }
    HidePart(*fakePricePos2);
    tooltip1->SetText(config->oldValue == 0 ? "" : ZUtil::GetStringFormatNum(config->oldValue));
    if (config->oldValue == 0) linePrice1->SetAlpha(0);
}

void GuiPaymentItem::ShowNote(const Terms& terms) {
    const int times = config->paymentParam;
    if (!terms.isPlain && config->paymentType == PackConfig::LimitedPack) {
        Lift(*amountPos, RoomForPackNote);
        lbSpecNote->SetText(ZUtil::ParseString(TextId::PacksLeft, times));
    } else if (!terms.isPlain && config->paymentType == PackConfig::DailyPack) {
        Lift(*amountPos, RoomForPackNote);
        lbSpecNote->SetText(
            ZUtil::ParseString(TextId::TotalOverDays, Grouped(std::int64_t{terms.amount} * times), times));
    } else if (config->idText != 0 && (!terms.isPlain || Tab{config->tagIndex} == Tab::Extra)) {
        Lift(spBoostInfi->Object(), RoomForName);
        Lift(*amountPos, RoomForName);
        Lift(*specNotePos, -RoomForName);
        lbSpecNote->SetText(ZUtil::GetString(config->idText));
    } else {
        HidePart(*specNotePos);
    }
}

void GuiPaymentItem::RefreshOverYellow(int itemId) { spYellow->Object().SetOn(itemId == config->typeA); }

// ---- Buying

void GuiPaymentItem::CheckSoldOut() {
    if (config->paymentType != PackConfig::LimitedPack) return;
    const int* bought = Profile().boughtLimitedPacks.Find(config->paymentIdx);
    lbSpecNote->SetText(ZUtil::ParseString(TextId::PacksLeft, config->paymentParam - (bought ? *bought : 0)));
    if (!bought || *bought < config->paymentParam) return;
    HidePart(lbSpecNote->Object());
    lbPrice->SetText(ZUtil::GetString(TextId::SoldOutLabel));
}

void GuiPaymentItem::CheckInUse() {
    if (config->paymentType == PackConfig::DailyPack &&
        PaymentController::DaysLeftOfDailyPack(PurchaseItems{config->paymentIdx}) > 0)
        lbPrice->SetText(ZUtil::GetString(TextId::InUseLabel));
}

void GuiPaymentItem::OnClick() {
    if (!config) return;
    if (config->priceType != SoldByTheStore) return BuyInGame();
    PaymentController::instance()->purchaseItemClick(config->paymentIdx);
}

void GuiPaymentItem::BuyInGame() const {
    const ZSystem& hub = *ZSystem::instance();
    if (hub.paymentStore == ePaymentStore::TStore) return;
    const bool isReduced = isSaleOffNoreload && hub.userData->newUserVersion >= 1;
    const int price = isReduced ? NoReloadSale::Price : Whole(TermsOf(*config).PlayersPrice());
    GuiPayment::BuyItemInGame(config->typeA, config->icon, config->value(), price, PriceType{config->priceType}, {},
                              ZUtil::GetString(config->idText));
}

// ---- The sale of "No reload"

bool GuiPaymentItem::IsSaleOffNoreload(const PackConfig& row) {
    return row.typeA == ShopItems::Of(BoostItems::NeverReload) && NoReloadSale::IsOn();
}

void GuiPaymentItem::OnFrame() {
    if (!isCheckSaleOffNoreload) CheckSaleOffNoReload();
    if (isSaleOffNoreload) CheckRemainTimeSaleOff();
}

void GuiPaymentItem::CheckSaleOffNoReload() {
    if (!config) return;
    isSaleOffNoreload = IsSaleOffNoreload(*config);
    if (!isSaleOffNoreload) return TimeSaleOff->SetText("");
    isCheckSaleOffNoreload = true;
    ShowPart(*bonusGO);
    lbNameBonus->SetText("Sale off");
    lbBonus->SetText("30%");
    lbBonusSpec->SetText("");
    ShowPart(*fakePricePos2);
    tooltip2->SetText(ShopItems::PriceText(config->newPrice));
    lbPriceEx->SetText(ShopItems::PriceText(NoReloadSale::Price));
    if (NoReloadSale::SecondsLeft() >= 0) CheckRemainTimeSaleOff();
}

void GuiPaymentItem::CheckRemainTimeSaleOff() {
    const int seconds = NoReloadSale::SecondsLeft();
    if (seconds < 0 || BoostItems{ZSystem::instance()->idBoostSale()} == BoostItems::None) return EndSaleOff();
    if (std::exchange(shownSaleSeconds, seconds) != seconds)
        TimeSaleOff->SetText("[00FF00]" + ZUtil::TimeToString(seconds));
}

void GuiPaymentItem::EndSaleOff() {
    isSaleOffNoreload = false;
    NoReloadSale::End();
    HidePart(*bonusGO);
    HidePart(*fakePricePos2);
    TimeSaleOff->SetText("");
    lbPriceEx->SetText(ShopItems::PriceText(config->newPrice));
}

}  // namespace game
