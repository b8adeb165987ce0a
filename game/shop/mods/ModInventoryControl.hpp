#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Grid;
}

namespace game {

class LootBoxEntry;
class ModGrid;
class ModInventoryPopup;
class ModItemSlot;

/// The mod screen: the slots, the inventory, and the ways to loot boxes and to the exchange.
class ModInventoryControl : public Component {
public:
    Ref<ModInventoryPopup> popup;
    std::vector<Ref<ModItemSlot>> listModSlot;  ///< by slot id

    void Show();
    void Hide();
    /// Shows the slots and the inventory as they are now.
    void Init();
    void InitModInventory();
    void InitModEquip();
    /// For when a live event ends while the screen is open.
    void RefreshLootBoxIcon();
    void GetDrone();

    /// Moves the equipped slots to the front, and the locked ones to the back.
    void SortSlot();
    void CheckUpgadeModInventory();

    static void Describe(ClassList<ModInventoryControl>& it);

private:
    void OnEnable() override;
    void CheatMod();

    Ref<ModGrid> inventoryMods;
    Ref<SceneObject> modItemSlot;  ///< what the slots are copied from
    Ref<Grid> equippedModList;
    Ref<LootBoxEntry> getMoreChest;
    Ref<SceneObject> btnCheatMod;
};

}  // namespace game
