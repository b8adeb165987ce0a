#include "game/shop/guns/BoostSaleUI.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ShopRules.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {
namespace {

constexpr int NoBoost = -1;

}  // namespace

void BoostSaleUI::Describe(ClassList<BoostSaleUI>& it) {
    FIELDS(iconGun, namegun, remainTime, price, percent, priceOld, btnShop);
    METHODS(BtnCloseClick, BtnShopClick);
}

int BoostSaleUI::GetPriceSaleOffBoost(BoostItems boost) {
    switch (boost) {
    case BoostItems::NoLimitBullet: return SALE_OFF_PRICE_INFIBULLET;
    case BoostItems::NeverReload: return SALE_OFF_PRICE_NORELOAD;
    case BoostItems::DoubleGold: return SALE_OFF_PRICE_DOUBLECASH;
    case BoostItems::NeverRepair: return SALE_OFF_PRICE_NEVERREPAIR;
    default: return 0;
    }
}

int BoostSaleUI::GetIdItemByBoostID(BoostItems boost) { return ShopItems::Of(boost); }

void BoostSaleUI::ShowSale(BoostItems boost) {
    ZSystem& hub = *ZSystem::instance();
    // The end comes first: those who hear of the sale drop one whose time is over.
    hub.userData->timeSaleBoostEnd =
        ZUtil::GetNumberOfSecondsFromMilestone() + DataPlayerDefault::Default_SaleInSeconds;
    hub.SetIdBoostSale(NumberOf(boost));
    hub.MarkChanged();
    Object().SetOn(true);

    const int salePrice = GetPriceSaleOffBoost(boost);
    const Row<PackConfig> pack =
        ConfigManager::instance()->configBasicGamePack()->GetConfigByTypeA(GetIdItemByBoostID(boost));
    if (salePrice == 0 || !pack) return;
    iconGun->SetSpriteName(pack->icon);
    ZUtil::CheckAtlatHaveSprite(iconGun);
    iconGun->NaturalSize();
    namegun->SetText(ZUtil::GetString(pack->idText));
    priceOld->SetText(ZUtil::GetStringFormatNum(Whole(pack->newPrice)));
    price->SetText(ZUtil::GetStringFormatNum(salePrice));
    percent->SetText(DiscountText(pack->newPrice, static_cast<float>(salePrice)));
}

void BoostSaleUI::OnFrame() {
    ZSystem& hub = *ZSystem::instance();
    const std::int64_t left = Add(hub.userData->timeSaleBoostEnd, -ZUtil::GetNumberOfSecondsFromMilestone());
    const int seconds = std::max(Saturated<int>(left), -1);
    if (std::exchange(secondsShown, seconds) == seconds) return;

    SwitchButton(*btnShop, seconds >= 0);
    if (seconds >= 0)
        return remainTime->SetText(ZUtil::GetString("Remain Time") + " [00FF00]" + ZUtil::TimeToString(seconds));
    hub.SetIdBoostSale(NoBoost);
    remainTime->SetText("Time Out.");
}

void BoostSaleUI::BtnShopClick() {
    const BoostItems sold{ZSystem::instance()->idBoostSale()};
    GuiPayment::ShowPayment(BankShopTab::Extra, GetIdItemByBoostID(sold));
    BtnCloseClick();
}

void BoostSaleUI::BtnCloseClick() {
    Object().SetOn(false);
    PopupController::Instance()->Pop();
}

void BoostHint::Describe(ClassList<BoostHint>& it) { FIELDS(Name, Hint); }

void BoostHint::OnStart() {
    Name->SetText(Upper(Name->Text()));
    const std::string firstLetter = First(Hint->Text(), 1);
    Hint->SetText(firstLetter + Lower(Hint->Text().substr(firstLetter.size())));
}

void BoostItemID::Describe(ClassList<BoostItemID>& it) { FIELDS(ItemID); }

}  // namespace game
