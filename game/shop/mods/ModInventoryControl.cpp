#include "game/shop/mods/ModInventoryControl.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Grid.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/boxes/LootBoxEntry.hpp"
#include "game/shop/mods/ModExchange.hpp"
#include "game/shop/mods/ModGrid.hpp"
#include "game/shop/mods/ModInventoryPopup.hpp"
#include "game/shop/mods/ModItemSlot.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr float SecondsBeforeFilling = 0.1f;
constexpr int LevelsOfCheatedStacks = 5;

}  // namespace

void ModInventoryControl::Describe(ClassList<ModInventoryControl>& it) {
    FIELDS(popup, inventoryMods, modItemSlot, equippedModList, getMoreChest, btnCheatMod);
    METHODS(Show, Hide, Init, GetDrone, CheatMod);
}

void ModInventoryControl::Show() { GuiManager::instance()->ShowShow(Object()); }

void ModInventoryControl::Hide() { GuiManager::instance()->HideHide(Object()); }

void ModInventoryControl::OnEnable() { CallLater("Init", SecondsBeforeFilling); }

void ModInventoryControl::Init() {
    btnCheatMod->SetOn(ZSystem::instance()->isUseCheat);
    ModManager::Instance().UpdateUnlockSlotByGearPoint();
    InitModInventory();
    InitModEquip();
}

void ModInventoryControl::InitModInventory() { inventoryMods->Fill(ModItem::ModItemDisplayFrom::Inventory); }

void ModInventoryControl::InitModEquip() {
    const std::deque<ModSlot>& slots = ModManager::Instance().modSlots;
    for (; listModSlot.size() > slots.size(); listModSlot.pop_back()) listModSlot.back()->Object().Destroy();
    while (listModSlot.size() < slots.size())
        listModSlot.push_back(Scenes::Copy(modItemSlot, equippedModList->Object())->Get<ModItemSlot>());
    for (std::size_t place = 0; place < slots.size(); ++place) {
        listModSlot[place]->Object().SetOn(true);
        listModSlot[place]->Init(slots[place]);
    }
    equippedModList->LayOut();
}

void ModInventoryControl::RefreshLootBoxIcon() { getMoreChest->Refresh(); }

void ModInventoryControl::GetDrone() { GuiManager::instance()->modExchange()->Show(); }

void ModInventoryControl::SortSlot() {
    int place = 0;
    for (const SlotStatus status : {SlotStatus::Equip, SlotStatus::Empty, SlotStatus::Lock})
        for (const Ref<ModItemSlot> view : listModSlot)
            if (view->modSlot().slotstatus == status) view->Object().SetIndex(place++);
    equippedModList->LayOut();
}

void ModInventoryControl::CheckUpgadeModInventory() {
    ModManager::Instance().JoinEntriesOfSameMod();
    InitModInventory();
}

void ModInventoryControl::CheatMod() {
    for (const Row<ModRecord> mod : *ConfigManager::instance()->configMod()) {
        const int highest = mod->IsLimitedTime() ? LevelsOfCheatedStacks : 1;
        for (int level = 1; level <= highest; ++level) ModManager::Instance().ReceiveMod(mod->Id, level);
    }
    Init();
}

}  // namespace game
