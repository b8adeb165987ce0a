#include "game/shop/guns/BuyArrowUI.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/TextIds.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

void LoadOneArrow(ZSystem& hub) {
    GunController& crossbow = *hub.player->gun;
    crossbow.SetCurBullet(0);
    if (crossbow.lentStock)
        crossbow.lentStock = 1;
    else
        hub.userData->ammoInventory.Set(crossbow.gunID, 1);
}

}  // namespace

void BuyArrowUI::Describe(ClassList<BuyArrowUI>& it) {
    FIELDS(go_convertTicket, go_buyTicket, lbl_title, lbl_content, lbl_ticketInfo, lbl_price, lbl_amount);
    METHODS(BtnClick_OK, BtnClick_Cancel);
}

void BuyArrowUI::Show() {
    ticket = GuiManager::instance()->eventGunTrial()->GetTicketData();
    go_convertTicket->SetOn(ticket > 0);
    go_buyTicket->SetOn(ticket < 1);
    lbl_ticketInfo->SetText(ToText(ticket) + "/1");
    lbl_price->SetText(ToText(PRICE));
    lbl_amount->SetText(ToText(AMOUNT));
    lbl_title->SetText(ZUtil::GetString(ticket > 0 ? "NOTICE" : "BUY AND USE NOW"));
    lbl_content->SetText(ZUtil::GetString(ticket > 0 ? TextId::TradeTicketForArrow : TextId::BuyArrowsQuestion));

    SoundManager::instance()->PauseSoundBack();
    ZSystem::instance()->PauseGame();
    Object().SetOn(true);
}

void BuyArrowUI::Hide() {
    *isShowing = false;
    if (!Object().IsOn()) return;
    SoundManager::instance()->SetEnableSoundBG();
    ZSystem::instance()->ResumeGame();
    Object().SetOn(false);
}

void BuyArrowUI::BtnClick_OK() {
    if (ticket > 0) return HandOver(-1);
    if (!ZSystem::instance()->CanPay(PriceType::PriceTypePay, PRICE)) {
        return ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, ZUtil::GetString(TextId::WarningTitle),
                                             ZUtil::GetString(TextId::NotEnoughMoney), ZMessageBox::Closing());
    }
    // This asks again, as the same button trades a ticket while one is left: a press too many would cost gold.
    ShowPriceBox(Fill("{0} x{1}", ZUtil::GetString("Arrows"), AMOUNT), TextId::BuyQuestion, PriceType::PriceTypePay,
                 PRICE, On(this, &BuyArrowUI::PayInGold));
}

void BuyArrowUI::PayInGold() {
    if (ZSystem::instance()->AddPayMoney(-PRICE)) HandOver(AMOUNT - 1);
}

void BuyArrowUI::HandOver(int tickets) {
    ZSystem& hub = *ZSystem::instance();
    LoadOneArrow(hub);
    hub.AddMonkeyEventGachaTicketFromIAP(tickets, MiniEventForm::Form4);
    hub.SaveChange();
    Hide();
}

void BuyArrowUI::BtnClick_Cancel() {
    Hide();  // first, so that the trial ends in a running game
    Gameplay::instance()->DisableAllObject();
}

}  // namespace game
