#include "game/missions/equip/InventoryBoostControl.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

/// "0:0:59", and from one day on "1d:2:0:0".
std::string TrialTimeText(Duration left) {
    const std::string time = Fill("{0}:{1}:{2}", left.Hours(), left.Minutes(), left.Seconds());
    return left.Days() < 1 ? time : Fill("{0}d:{1}", left.Days(), time);
}

}  // namespace

void ShowItemCount(Sprite& icon, Label& label, const std::string& sprite, int count) {
    icon.SetSpriteName(count == 0 ? sprite + "_disable" : sprite);
    label.SetText(ToText(count));
    label.SetColour(count == 0 ? GuiPayment::colorEmpty : GuiPayment::colorHaveBoost);
}

void InventoryBoostControl::Describe(ClassList<InventoryBoostControl>& it) {
    FIELDS(boostItem, icon, iconX, iconInfinity, numlbBoost, lbTimeTrial);
    METHODS(InventoryClick);
}

void InventoryBoostControl::Init() { iconName = icon->SpriteName(); }

void InventoryBoostControl::InventoryClick() { battleEquip->UpdateBoost(*this); }

void InventoryBoostControl::OnEnable() {
    if (!battleEquip || !IsLasting(boostItem)) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->boostMonitor.NoteUse(boostItem, "A2", hub->GetRemainBoostItemValue(boostItem));
    if (!hub->CheckHaveBoostItems(boostItem)) return;
    // The screen is also switched on when the bank closes, which then asks for the cell that the player tapped.
    const Ref<InventoryBoostControl> tapped = battleEquip->curInvtBoostControl;
    InventoryClick();
    if (tapped) battleEquip->curInvtBoostControl = tapped;
}

void InventoryBoostControl::ResetBoost() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int stock = hub->GetRemainBoostItemValue(boostItem);
    hub->boostMonitor.NoteUse(boostItem, "A1", stock);

    const bool isLasting = IsLasting(boostItem);
    ShowItemCount(*icon, *numlbBoost, iconName, isLasting && stock < 1 ? hub->GetTimeOfTrialBoost(boostItem) : stock);

    const bool isTimed = hub->userData->inventoryBoostItemTrialTime.Has(boostItem);
    const bool isOwnedForGood = !isTimed && isLasting && stock >= 1;
    lbTimeTrial->Object().SetOn(isTimed);
    iconInfinity->Object().SetOn(isOwnedForGood);
    iconInfinity->SetColour(GuiPayment::colorHaveBoost);
    for (const Ref<Label> label : {iconX, numlbBoost}) label->Object().SetOn(!isTimed && !isOwnedForGood);
}

void InventoryBoostControl::OnFrame() {
    if (!battleEquip) return;
    const std::int64_t* end = Profile().inventoryBoostItemTrialTime.Find(boostItem);
    if (!end) return;
    const Duration left = Date{*end} - Clock::Local();
    if (left < Duration{}) return EndTimedTrial();
    lbTimeTrial->SetText(TrialTimeText(left));
}

void InventoryBoostControl::EndTimedTrial() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const eBoostTrialReason* reason = hub->userData->inventoryBoostItemTrialReason.Find(boostItem);
    if (boostItem == BoostItems::NeverReload && reason && *reason == eBoostTrialReason::BoostTrial)
        ControlMap2D::instance()->RemoveNoReloadTrialIcon();
    hub->EndBoostItemTrial(boostItem, "");
    battleEquip->UnHighlightBoost(boostItem);
    ResetBoost();
}

}  // namespace game
