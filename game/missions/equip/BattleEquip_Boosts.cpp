#include "engine/ui/Label.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/BoostRefund.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/missions/equip/EquippedBoostControl.hpp"
#include "game/missions/equip/InventoryBoostControl.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/ShopItems.hpp"

namespace game {
namespace {

std::size_t CellOf(BoostItems boost) { return static_cast<std::size_t>(boost); }

}  // namespace

int BattleEquip::GetIdItemByBoostID(BoostItems boost) { return ShopItems::Of(boost); }

std::string BattleEquip::GetNameByBoostID(BoostItems boost) {
    const Row<PackConfig> pack =
        ConfigManager::instance()->configBasicGamePack()->GetConfigByTypeA(GetIdItemByBoostID(boost));
    return pack ? ZUtil::GetString(pack->idText) : "";
}

void BattleEquip::ShowBoostText(std::string_view name, std::string_view detail) {
    lbBoostName->SetText(name);
    lbBoostDetail->SetText(detail);
}

void BattleEquip::InventoryBoostItemChange() {
    for (const Ref<InventoryBoostControl> cell : arrIBoostCtrl) cell->ResetBoost();
}

// ---- Choosing

void BattleEquip::UpdateBoost(InventoryBoostControl& cell) {
    curInvtBoostControl = &cell;
    const BoostItems boost = cell.boostItem;
    if (ZSystem::instance()->CheckHaveBoostItems(boost)) {
        BoostEquip();
    } else {
        GuiPayment::ShowPayment(BankShopTab::Extra, GetIdItemByBoostID(boost));
    }
    ShowBoostText(GetNameByBoostID(boost), ZUtil::GetString(PlayerController::BoostHints(boost)));
}

void BattleEquip::BoostEquip() {
    if (!curInvtBoostControl) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    const BoostItems boost = curInvtBoostControl->boostItem;
    const Ref<EquippedBoostControl> cell = GetCellCanEquipBoost(boost);
    if (!cell || !hub->SubBoostItems(boost, 1)) return;
    hub->curBoostItemUsed.at(CellOf(boost)) = true;
    cell->Hold(boost);
}

Ref<EquippedBoostControl> BattleEquip::GetCellCanEquipBoost(BoostItems boost) const {
    if (!ZSystem::instance()->CheckHaveBoostItems(boost)) return nullptr;
    const Ref<EquippedBoostControl> cell = arrEBoostCtrl.at(CellOf(boost));
    return cell->boostItem == BoostItems::None ? cell : nullptr;
}

void BattleEquip::AutoUseBoost(int idItem) {
    if (!curInvtBoostControl) return;
    const BoostItems boost = curInvtBoostControl->boostItem;
    if (GetIdItemByBoostID(boost) == idItem && ZSystem::instance()->GetRemainBoostItemValue(boost) > 0)
        UpdateBoost(*curInvtBoostControl);
}

// ---- Taking back

void BattleEquip::UpdateBoost(EquippedBoostControl& cell) {
    const BoostItems boost = cell.boostItem;
    if (boost == BoostItems::None) return;
    GiveBackBoost(*ZSystem::instance(), boost);
    cell.Hold(BoostItems::None);
    ShowBoostText("", "");
}

void BattleEquip::UnHighlightBoost(BoostItems boost) {
    ZSystem::instance()->curBoostItemUsed.at(CellOf(boost)) = false;
    arrEBoostCtrl.at(CellOf(boost))->Hold(BoostItems::None);
}

void BattleEquip::ClearBoosts() {
    ZSystem::instance()->curBoostItemUsed.fill(false);
    for (const Ref<EquippedBoostControl> cell : arrEBoostCtrl) cell->Hold(BoostItems::None);
}

// ---- Leaving the program

/// The program may never come back, so what is saved now must hold the boosts that no battle has used.
void BattleEquip::SetBoostsAside() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub || hub->Object().IsDying() || hub->gameNextState != GameState::GAME_STATE_MAP) return;
    for (const Ref<InventoryBoostControl> cell : arrIBoostCtrl)
        if (hub->curBoostItemUsed.at(CellOf(cell->boostItem))) boostsSetAside.push_back(cell);
    if (boostsSetAside.empty()) return;
    hub->CheckReStoreBoostIfUnused();
    hub->SaveOnTheWayOut();
}

void BattleEquip::TakeBoostsUpAgain() {
    for (const Ref<InventoryBoostControl> cell : std::exchange(boostsSetAside, {})) UpdateBoost(*cell);
}

}  // namespace game
