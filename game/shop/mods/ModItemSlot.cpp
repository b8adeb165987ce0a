#include "game/shop/mods/ModItemSlot.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/shop/mods/ModInventoryPopup.hpp"
#include "game/shop/mods/ModLook.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "game/shop/mods/TextIds.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void ModItemSlot::Describe(ClassList<ModItemSlot>& it) {
    FIELDS(info, goLock, goStatus, iconMod, bgMod, bgModEff, lbLevel, lbStatus, lbName, remainingTime);
    METHODS(ModItemSlotClick);
}

void ModItemSlot::Init(const ModSlot& slot) {
    slotId = slot.slotId;
    Refresh();
}

ModSlot& ModItemSlot::modSlot() const { return ModManager::Instance().modSlots.at(static_cast<std::size_t>(slotId)); }

void ModItemSlot::Refresh() {
    const ModSlot& slot = modSlot();
    const Row<ModRecord> mod = slot.IsEquipped() ? ModManager::RecordOf(slot.modid) : nullptr;
    goLock->SetOn(slot.slotstatus == SlotStatus::Lock);
    info->SetOn(static_cast<bool>(mod));
    if (!mod) return;

    ModLook::Show(*mod, iconMod, bgMod, bgModEff);
    lbName->SetText(Upper(ZUtil::GetString(mod->NameId)));
    lbLevel->SetText(ModLook::LevelText(slot.modlevel));
    lbStatus->SetText(slot.isupgrade ? "UPGRADED" : "");
    goStatus->SetOn(slot.isupgrade);
    remainingTime->Object().SetOn(!mod->IsUpgradeable());
    if (!mod->IsUpgradeable()) ShowTimeLeft();
}

void ModItemSlot::ShowTimeLeft() {
    shownTime = ModManager::TimeLeft(modSlot());
    remainingTime->SetText(ZUtil::GetString(TextId::ModTimeLeft) + "\n" + ModLook::TimeLeftText(shownTime));
}

void ModItemSlot::OnFrame() {
    if (!remainingTime->IsActive()) return;
    const std::optional<Duration> left = ModManager::TimeLeft(modSlot());
    if (left && *left < Duration{}) {
        ModManager::Instance().UnEquipMod(modSlot());
        Refresh();
    } else if (left != shownTime) {
        ShowTimeLeft();
    }
}

void ModItemSlot::ModItemSlotClick() {
    ModSlot& slot = modSlot();
    const Ref<ModInventoryPopup> popup = GuiManager::instance()->modInventoryControl()->popup;
    if (slot.slotstatus == SlotStatus::Lock) return popup->ShowPopupUnlockSlot(slot);
    if (!slot.IsEquipped()) return;
    if (!ModManager::RecordOf(slot.modid)) {
        // A mod that has left the table shows as an empty slot, and would block it for good.
        ModManager::Instance().UnEquipMod(slot);
        return;
    }
    slot.isupgrade = false;
    Refresh();
    popup->ShowPopupModInSlot(slot);
}

}  // namespace game
