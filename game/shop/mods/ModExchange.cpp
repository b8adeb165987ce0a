#include "game/shop/mods/ModExchange.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "game/battle/popups/DroneReceivePopup.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModExchangePopup.hpp"
#include "game/shop/mods/ModGrid.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/shop/mods/ModLook.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "game/shop/mods/TextIds.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void ModExchange::Describe(ClassList<ModExchange>& it) {
    FIELDS(title, droneName, lbprogress, droneicon, gridmods, exchangeprogress, btnClaim, exchangeconfirm,
           dronereceivepopup);
    METHODS(Show, Hide, OnClaimClick);
}

void ModExchange::Show() {
    GuiManager::instance()->ShowShow(Object());
    title->SetText(ZUtil::GetString(TextId::ModExchangeTitle));
    exchangeconfirm->Hide();
    dronereceivepopup->Hide();
    haveexchange = false;
    ShowDroneOnOffer();
    RefreshListMod();
    UpdateProgress();
}

void ModExchange::Hide() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->HideHide(Object());
    if (haveexchange) gui->modInventoryControl()->InitModInventory();
}

void ModExchange::ShowDroneOnOffer() {
    const Row<ModRecord> drone = ModManager::RecordOf(ModManager::Instance().DRONE_ID_FOR_TRADE);
    if (!drone) return;
    ModLook::ShowIcon(droneicon, *drone);
    droneName->SetText(ZUtil::GetString(drone->NameId));
}

void ModExchange::RefreshListMod() { gridmods->Fill(ModItem::ModItemDisplayFrom::Exchange); }

void ModExchange::UpdateProgress() {
    const ModManager& mods = ModManager::Instance();
    const int points = Profile().modTradePoint;
    lbprogress->SetText(fmt::format("{}/{}", points, mods.POINT_TO_TRADE_A_DRONE));
    exchangeprogress->SetValue(static_cast<float>(points) / static_cast<float>(mods.POINT_TO_TRADE_A_DRONE));
    btnClaim->SetOn(mods.CanClaimDrone());
}

void ModExchange::OnClaimClick() {
    ModManager& mods = ModManager::Instance();
    if (!mods.ClaimDrone()) return;
    dronereceivepopup->Show(mods.DRONE_ID_FOR_TRADE);
    UpdateProgress();
}

void ModExchange::ModInventoryChange() {
    haveexchange = true;
    RefreshListMod();
    UpdateProgress();
}

}  // namespace game
