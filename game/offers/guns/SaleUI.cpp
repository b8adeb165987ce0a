#include "game/offers/guns/SaleUI.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/QueuedScreens.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

void SaleUI::Describe(ClassList<SaleUI>& it) {
    FIELDS(iconGun, namegun, remainTime, price, priceOld, percent, iconGameMoneyOld, iconPayMoneyOld, btnTry);
    METHODS(BtnShopClick, BtnTryClick, BtnCloseSlick);
}

void SaleUI::ShowSale(int gunId, bool offersTrial) {
    ZSystem& hub = *ZSystem::instance();
    if (gunId == hub.idGunSale()) return ReleasePopupQueue();
    // First, since those who hear of the sale end one whose time is over.
    hub.userData->timeSaleEnd = ZUtil::GetNumberOfSecondsFromMilestone() + DataPlayerDefault::Default_SaleInSeconds;
    hub.SetIdGunSale(gunId);
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    if (!gun) return ReleasePopupQueue();

    Object().SetOn(true);
    iconGun->Show(gunId);
    namegun->SetText(ZUtil::GetString(gun->idName));
    remainTime->SetText("ONE TIME OFFER!");
    price->SetText(ZUtil::GetStringFormatNum(gun->priceSale));
    priceOld->SetText(ZUtil::GetStringFormatNum(gun->priceUnlock));
    const std::string discount = DiscountText(static_cast<float>(gun->priceUnlock), static_cast<float>(gun->priceSale));
    percent->SetText(ZUtil::GetString("SALE") + " " + discount);

    const bool costsCash = PriceType{gun->priceTypeUnlock} == PriceType::PriceTypeGame;
    iconGameMoneyOld->SetOn(costsCash);
    iconPayMoneyOld->SetOn(!costsCash);
    btnTry->SetOn(offersTrial);
}

void SaleUI::Hide() {
    Object().SetOn(false);
    ReleasePopupQueue();
}

void SaleUI::BtnShopClick() {
    ControlShop::ShowShop(ZSystem::instance()->idGunSale(), false, false);
    Hide();
}

void SaleUI::BtnTryClick() {
    ZSystem& hub = *ZSystem::instance();
    hub.missiontype = MissionType::Trial;
    ControlMap2D::instance()->Battle(hub.userData->MissionTrialId);
    Hide();
}

void SaleUI::BtnCloseSlick() {
    ZMessageBox::instance()->Show(ZMessageType::Question, "Warning!", "Do you want to leave this offer",
                                  CloseBoxThen(On(this, &SaleUI::DropSale)), ZMessageBox::Closing());
}

void SaleUI::DropSale() {
    ZSystem::instance()->SetIdGunSale(0);
    Hide();
}

Ref<SceneObject> SaleUIController::Init() {
    saleUI = MakeScreen<SaleUI>();
    return GuiController::Init();
}

}  // namespace game
