#include "game/shop/boxes/Classes.hpp"

#include "game/shop/boxes/BattleChestSlot.hpp"
#include "game/shop/boxes/BattleChestUI.hpp"
#include "game/shop/boxes/BattleChestUnlock.hpp"
#include "game/shop/boxes/LootBoxEntry.hpp"
#include "game/shop/boxes/LootBoxItem.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/shop/boxes/LootBoxOpeningUI3D.hpp"
#include "game/shop/boxes/LootBoxShopUI.hpp"
#include "game/shop/boxes/UILootBox.hpp"

namespace game {

void ListBoxClasses() {
    Class::List<BattleChestSlot, BattleChestUI, BattleChestUnlock, LootBoxEntry, LootBoxItem, LootBoxManager,
                LootBoxOpenEvent, LootBoxOpeningUI, LootBoxOpeningUI3D, LootBoxShopUI, UILootBox, UILootBoxDetail>();
}

}  // namespace game
