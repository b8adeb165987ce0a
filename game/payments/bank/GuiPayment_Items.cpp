#include "engine/core/Log.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/payments/bank/TextIds.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// What the boost does; empty for `None`.
std::string PitchOf(BoostItems boost) {
    using enum BoostItems;
    switch (boost) {
    case NoLimitBullet: return ZUtil::GetString(TextId::EndlessAmmoPitch);
    case NeverReload: return ZUtil::GetString(TextId::NoReloadPitch);
    case IncreaseDamage50: return ZUtil::GetString(TextId::MoreDamagePitch);
    case IncreaseFireSpeed30: return ZUtil::GetString(TextId::FasterFirePitch);
    case DoubleGold: return ZUtil::GetString(TextId::DoubleCashPitch);
    case DoubleXP: return ZUtil::GetString(TextId::DoubleXpPitch);
    case DoubleFatalRate: return ZUtil::GetString(TextId::DoubleFatalPitch);
    case NeverRepair: return ZUtil::GetString(TextId::NeverRepairPitch);
    default: return "";
    }
}

std::string DescriptionOf(BoostItems boost) {
    if (boost == BoostItems::None) return "";
    const std::string pitch = "[FFFFFF]" + PitchOf(boost) + "[-]";
    return IsLasting(boost) ? ZUtil::GetString(TextId::YoursForGood) + " \n" + pitch : pitch;
}

bool IsShopItem(int id) {
    return id == ShopItems::Grenades || id == ShopItems::AidKits || ShopItems::BoostOf(id) != BoostItems::None;
}

/// Opens the not-enough dialog when the purse is short.
bool PayForItem(ZSystem& hub, int price, PriceType priceType) {
    const bool isCash = priceType == PriceType::PriceTypeGame;
    if ((isCash ? hub.gameMoney() : hub.payMoney()) < price) {
        hub.ShowNotEnough(isCash ? PriceType::PriceTypeGame : PriceType::PriceTypePay, price);
        return false;
    }
    return isCash ? hub.AddGameMoney(-price) : hub.AddPayMoney(-price);
}

void GiveShopItem(ZSystem& hub, int itemID, int amount) {
    hub.AddBoostItems(itemID, amount, false);
    if (itemID == ShopItems::Grenades) hub.IncreaseTrackingTotalGrenadesReceive(amount);
    if (itemID == ShopItems::AidKits) hub.IncreaseTrackingTotalAidKitReceive(amount);
}

void ReportItemTrade(const ZSystem& hub, int itemID, int amount, int price, PriceType priceType) {
    const auto report = [&](DNATransactionBuy kind, std::string itemName) {
        const char* currency = priceType == PriceType::PriceTypePay ? "GOLD" : "GAME_CASH";
        DeltaDNATrackingMng::Transaction_BuySomethings(
            kind, hub.level(), "", {{DNAPackageType::ITEM, std::move(itemName), "PREMIUM", amount}},
            {{DNAPackageType::VIRTUAL_CURRENCIES, currency, "PREMIUM", price}}, -1);
    };
    if (itemID == ShopItems::AidKits) return report(DNATransactionBuy::ITEMS_AIDKIT, "AidKit");
    if (itemID == ShopItems::Grenades) return report(DNATransactionBuy::ITEMS_GRENADES, "Grenades");
    report(DNATransactionBuy::BOOST, ZSystem::GetBoostNameById(itemID));
}

}  // namespace

void GuiPayment::BuyItemInGame(int itemID, std::string iconName, int amount, int price, PriceType priceType,
                               Handler<> yesAction, std::string nameItem) {
    const BoostItems boost = ShopItems::BoostOf(itemID);
    if (ZSystem::instance()->IsBoostOwnedForGood(boost))
        return ZMessageBox::instance()->Show(ZMessageType::Information, ZUtil::GetString(TextId::InformationTitle),
                                             ZUtil::GetString(TextId::AlreadyOwned));
    const bool isForSale = priceType != PriceType::PriceCanNotBuy;
    const Handler<> buy = On(ZSystem::instance(), [=] {
        if (!ZMessageBox::instance()->isMessageBoxShowing) return;  // a second finger on "yes"
        BuyItemInGameOK(itemID, amount, price, priceType);
        ZMessageBox::instance()->Hide();
        yesAction();
    });
    ZMessageBox::instance()->Show({
        .type = isForSale ? ZMessageType::Question : ZMessageType::OKBtnOnly,
        .title = ZUtil::GetString(TextId::ConfirmTitle),
        .caption =
            DescriptionOf(boost) + "\n\n" + ZUtil::GetString(isForSale ? TextId::BuyQuestion : TextId::ItemNotForSale),
        .yesAction = isForSale ? buy : ZMessageBox::Closing(),
        .noAction = ZMessageBox::Closing(),
        .itemInfoShow = {.isShow = true,
                         .nameIcon = std::move(iconName),
                         .nameItem = std::move(nameItem),
                         .amount = amount,
                         .strX = "+",
                         .price = price,
                         .priceType = priceType,
                         .isShowAmount = !IsLasting(boost)},
    });
}

void GuiPayment::BuyItemInGameOK(int itemID, int amount, int price, PriceType priceType) {
    if (!IsShopItem(itemID) || price < 0) return Log::Warning("the bank cannot sell item {} for {}", itemID, price);
    ZSystem& hub = *ZSystem::instance();
    if (!PayForItem(hub, price, priceType)) return;
    GiveShopItem(hub, itemID, amount);
    hub.SaveChange();
    if (const Ref<GuiPayment> bank = IfMade(); bank && IsLasting(ShopItems::BoostOf(itemID))) bank->InitBoostPack();
    ReportItemTrade(hub, itemID, amount, price, priceType);
}

}  // namespace game
