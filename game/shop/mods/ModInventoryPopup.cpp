#include "game/shop/mods/ModInventoryPopup.hpp"

#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/shop/mods/ModLook.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "game/shop/mods/TextIds.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr float HighestCheatedLevel = 10;

void WarnAboutMod(std::string title, int textId) {
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, std::move(title), ZUtil::GetString(textId),
                                  ZMessageBox::Closing());
}

}  // namespace

void ModInventoryPopup::Describe(ClassList<ModInventoryPopup>& it) {
    FIELDS(modInventoryControl, equip, btnEquip, btnUnEquip, goRemainingTime, goCheat, modName, modCategoryDes, modInfo,
           modLevel, modUpgradeProgress, remainingTime, limitedTimeDes, modBG, modBGEff, modIcon, modProgress,
           colorUpgradeable, colorLimitedTime);
    FIELDS(unlock, btnCloseUL, btnUnlockGold, btnUnlockPay, btnPVP, btnCancel, btnCancelConfirm, btnConfirm,
           unlockButtons, unlockTitle, unlockInfo, lbPriceGold, lbPricePaying, unlockGoldPrice);
    METHODS(HidePopup, OnClickEquip, OnClickUnEquip, CheatUpLevel, CheatDownLevel, OnClickUnlockGold,
            OnClickConfirmUnlock, OnClickCancelConfirm, OnClickUnlockMoney, OnClickPVP);
}

ModSlot& ModInventoryPopup::modslot() const {
    return ModManager::Instance().modSlots.at(static_cast<std::size_t>(slotId.value()));
}

void ModInventoryPopup::HidePopup() {
    ZSystem::instance()->SaveGame();
    stUnlockConfirm = status::none;
    equip->SetOn(false);
    unlock->SetOn(false);
}

void ModInventoryPopup::CloseAfterChange() {
    HidePopup();
    modInventoryControl->InitModInventory();
    modInventoryControl->InitModEquip();
}

// ---- Showing

void ModInventoryPopup::ShowPopupModInventory(const ModInventory& entry) { ShowMod(entry, std::nullopt); }

void ModInventoryPopup::ShowPopupModInSlot(const ModSlot& slot) { ShowMod(slot.AsEntry(), slot.slotId); }

void ModInventoryPopup::ShowMod(const ModInventory& mod, std::optional<int> inSlot) {
    modinventory = mod;
    slotId = inSlot;
    unlock->SetOn(false);
    equip->SetOn(true);
    btnEquip->SetOn(!inSlot);
    btnUnEquip->SetOn(inSlot.has_value());
    UpdateModInfo();
}

void ModInventoryPopup::UpdateModInfo() {
    const Row<ModRecord> mod = ModManager::RecordOf(modinventory.modID);
    const bool isUpgradeable = mod->IsUpgradeable();
    ModLook::Show(*mod, modIcon, modBG, modBGEff);
    modName->SetText(Upper(ZUtil::GetString(mod->NameId)));
    modCategoryDes->SetText(ZUtil::GetString(isUpgradeable ? TextId::ModIsUpgradeable : TextId::ModIsLimitedTime));
    modCategoryDes->SetColour(isUpgradeable ? colorUpgradeable : colorLimitedTime);
    modLevel->SetText(fmt::format("{} {}", ZUtil::GetString("LEVEL"), Whole(modinventory.level)));
    modInfo->SetText(ModLook::Description(*mod, modinventory.level));
    goCheat->SetOn(isUpgradeable && ZSystem::instance()->isUseCheat);

    modUpgradeProgress->Object().SetOn(isUpgradeable);
    modProgress->Object().SetOn(isUpgradeable);
    ShowProgress();

    limitedTimeDes->Object().SetOn(!isUpgradeable && !slotId);
    limitedTimeDes->SetText(ZUtil::ParseString(TextId::ModLastsHours, ModManager::LimitedTimeHours));
    goRemainingTime->SetOn(!isUpgradeable && slotId);
    if (goRemainingTime->IsOn()) ShowTimeLeft();
}

void ModInventoryPopup::ShowProgress() {
    const float share = modinventory.level - std::trunc(modinventory.level);
    const float percent = std::round(share * 100 * 100) / 100;
    modUpgradeProgress->SetText(ToText(percent) + ZUtil::GetString(TextId::PercentToNextLevel));
    modProgress->SetValue(share);
}

void ModInventoryPopup::ShowTimeLeft() {
    shownTime = ModManager::TimeLeft(modslot());
    remainingTime->SetText(ModLook::TimeLeftText(shownTime));
}

void ModInventoryPopup::OnFrame() {
    if (!goRemainingTime->IsActive()) return;
    const std::optional<Duration> left = ModManager::TimeLeft(modslot());
    if (left && *left < Duration{}) {
        // The slot behind the popup may have seen it first.
        UnEquip();
        WarnAboutMod("Warning", TextId::ModRanOut);
    } else if (left != shownTime) {
        ShowTimeLeft();
    }
}

// ---- Its buttons

void ModInventoryPopup::OnClickEquip() {
    if (!btnEquip->IsActive()) return;
    ModManager& mods = ModManager::Instance();
    switch (mods.RefusalToEquip(modinventory)) {
    case ModManager::Refusal::NoEmptySlot: return WarnAboutMod("Warning!", TextId::NoEmptyModSlot);
    case ModManager::Refusal::SameType: return WarnAboutMod("Warning!", TextId::ModOfSameKindEquipped);
    case ModManager::Refusal::NoServerTime: return WarnAboutMod("Warning!", TextId::ModNeedsServerTime);
    case ModManager::Refusal::None: break;
    }
    mods.EquipMod(modinventory);
    CloseAfterChange();
}

void ModInventoryPopup::OnClickUnEquip() {
    if (!ModManager::RecordOf(modinventory.modID)->IsLimitedTime()) return UnEquip();
    ZMessageBox::instance()->Show(ZMessageType::Question, "Warning", ZUtil::GetString(TextId::LoseModQuestion),
                                  CloseBoxThen(On(this, [this] { UnEquip(); })), ZMessageBox::Closing());
}

void ModInventoryPopup::UnEquip() {
    ModManager::Instance().UnEquipMod(modslot());
    CloseAfterChange();
}

void ModInventoryPopup::CheatLevel(float step) {
    const float level = modinventory.level + step;
    if (level < 1 || level > HighestCheatedLevel) return;
    if (slotId) {
        modslot().modlevel = level;
    } else if (ModInventory* entry = ModManager::Instance().EntryOf(modinventory)) {
        entry->level = level;
    }
    modinventory.level = level;
    UpdateModInfo();
    modInventoryControl->Init();
}

}  // namespace game
