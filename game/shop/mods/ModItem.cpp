#include "game/shop/mods/ModItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/offers/PopupEquipDrone.hpp"
#include "game/shop/mods/ModExchange.hpp"
#include "game/shop/mods/ModExchangePopup.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/shop/mods/ModInventoryPopup.hpp"
#include "game/shop/mods/ModLook.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void ModItem::Describe(ClassList<ModItem>& it) {
    FIELDS(iconMod, bgType, lbLevel, lbNum, goStatus, goStatusNewUpgradable, goStatusNewLimitedTime, goStatusUpgraded);
    METHODS(ModItemClick);
}

void ModItem::Init(const ModInventory& entry, ModItemDisplayFrom where) {
    modInventory = entry;
    from = where;
    const Row<ModRecord> mod = ModManager::RecordOf(entry.modID);
    ModLook::Show(*mod, iconMod, bgType);
    lbLevel->SetText(ModLook::LevelText(entry.level));
    const bool showsAmount = !mod->IsUpgradeable() && from != ModItemDisplayFrom::OpenBox;
    lbNum->SetText(showsAmount ? fmt::format("x{}", entry.amount) : "");
    ShowBadges();
}

void ModItem::ShowInLootBox(int modid, int modlevel) {
    Init({.modID = modid, .level = static_cast<float>(modlevel)}, ModItemDisplayFrom::OpenBox);
}

void ModItem::ShowBadges() {
    using enum ModInventory::ModStatus;
    const ModInventory::ModStatus status = from == ModItemDisplayFrom::WorldMap ? normal : modInventory.modStatus;
    const bool isUpgradeable = ModManager::RecordOf(modInventory.modID)->IsUpgradeable();
    goStatus->SetOn(status != normal);
    goStatusUpgraded->SetOn(status == upgraded);
    goStatusNewUpgradable->SetOn(status == newMod && isUpgradeable);
    goStatusNewLimitedTime->SetOn(status == newMod && !isUpgradeable);
}

void ModItem::MarkSeen() {
    modInventory.modStatus = ModInventory::ModStatus::normal;
    if (ModInventory* entry = ModManager::Instance().EntryOf(modInventory)) entry->modStatus = modInventory.modStatus;
    ShowBadges();
}

void ModItem::ModItemClick() {
    const Ref<GuiManager> gui = GuiManager::instance();
    switch (from) {
    case ModItemDisplayFrom::Inventory:
        MarkSeen();
        return gui->modInventoryControl()->popup->ShowPopupModInventory(modInventory);
    case ModItemDisplayFrom::Exchange: MarkSeen(); return gui->modExchange()->exchangeconfirm->Show(modInventory);
    case ModItemDisplayFrom::WorldMap: return Object().InParents<PopupEquipDrone>()->OnEquipDrone(modInventory);
    case ModItemDisplayFrom::OpenBox: return;
    }
}

}  // namespace game
