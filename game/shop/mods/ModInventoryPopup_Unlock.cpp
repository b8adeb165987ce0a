#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/gear/ConfigModSlot.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/RegionMapController.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/shop/mods/ModInventoryPopup.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/TextIds.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"

namespace game {
namespace {

ModSlotRecord TermsOrNoOffer(const ModSlot& slot) {
    const Row<ModSlotRecord> terms = ModManager::TermsOf(slot);
    return terms ? *terms : ModSlotRecord{};
}

std::string SalesTalk(const ModSlotRecord& terms) {
    if (terms.unlockbypaying < 1) return ZUtil::GetString(TextId::SlotForGold);
    return ZUtil::ParseString(TextId::SlotForGearPoints, terms.unlockbygear);
}

}  // namespace

void ModInventoryPopup::ShowPopupUnlockSlot(const ModSlot& slot) {
    slotId = slot.slotId;
    equip->SetOn(false);
    unlock->SetOn(true);
    ShowTerms(status::none);
}

void ModInventoryPopup::ShowTerms(status state) {
    stUnlockConfirm = state;
    const ModSlotRecord terms = TermsOrNoOffer(modslot());
    const bool isAsking = state == status::unlockGold;
    const bool isInStore = terms.unlockbypaying >= 1;

    unlockTitle->SetText(ZUtil::GetString(isAsking ? TextId::ConfirmTitle : TextId::UnlockSlotTitle));
    unlockInfo->SetText(isAsking ? ZUtil::GetString(TextId::UnlockSlotQuestion) : SalesTalk(terms));
    lbPriceGold->SetText(ToText(terms.unlockbygold));
    unlockGoldPrice->SetText(ToText(terms.unlockbygold));
    if (isInStore)
        lbPricePaying->SetText(PaymentController::GetLocalizedPrice(terms.unlockbypaying, terms.defaultPayPrice));

    btnCloseUL->SetOn(!isAsking);
    btnUnlockGold->SetOn(!isAsking && terms.unlockbygold > 0);
    for (const Ref<SceneObject> button : {btnUnlockPay, btnPVP, btnCancel}) button->SetOn(!isAsking && isInStore);
    for (const Ref<SceneObject> button : {btnConfirm, btnCancelConfirm}) button->SetOn(isAsking);
    unlockGoldPrice->Object().SetOn(isAsking);
    unlockButtons->LayOut();
}

void ModInventoryPopup::OnClickUnlockGold() { ShowTerms(status::unlockGold); }

void ModInventoryPopup::OnClickCancelConfirm() { ShowTerms(status::none); }

void ModInventoryPopup::OnClickConfirmUnlock() {
    if (stUnlockConfirm != status::unlockGold) return;
    ModManager::Instance().UnlockSlotByGold(modslot());
    if (modslot().slotstatus != SlotStatus::Lock) CloseAfterChange();
}

void ModInventoryPopup::OnClickUnlockMoney() {
    if (modslot().slotstatus == SlotStatus::Lock)
        PaymentController::instance()->purchaseItemClick(TermsOrNoOffer(modslot()).unlockbypaying);
    HidePopup();
}

void ModInventoryPopup::OnFinishUnlockSlotByPaying(PurchaseItems /*purItem*/) {
    const Ref<GuiManager> gui = GuiManager::instance();
    if (gui->IsScreenActive(ScreenId::modInventoryControl)) gui->modInventoryControl()->InitModEquip();
}

void ModInventoryPopup::OnClickPVP() {
    HidePopup();
    if (!RegionManager::IsPvPUnlock())
        return ShowOkBox(
            ZUtil::ParseString(TextId::PvPIsLocked, ZDefine::MISSION_UNLOCK_PVP, ZDefine::REGION_UNLOCK_PVP));
    const Ref<GuiManager> gui = GuiManager::instance();
    modInventoryControl->Hide();
    if (gui->IsScreenActive(ScreenId::worldOps)) gui->worldOps()->Hide();
    gui->guiRegionMapController->regionMap->CallOnClickPVP();
}

}  // namespace game
