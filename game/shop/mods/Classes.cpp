#include "game/shop/mods/Classes.hpp"

#include "game/shop/mods/ModExchange.hpp"
#include "game/shop/mods/ModExchangePopup.hpp"
#include "game/shop/mods/ModGrid.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/shop/mods/ModInventoryPopup.hpp"
#include "game/shop/mods/ModItem.hpp"
#include "game/shop/mods/ModItemInBattle.hpp"
#include "game/shop/mods/ModItemSlot.hpp"

namespace game {

void ListModClasses() {
    Class::List<ModExchange, ModExchangePopup, ModGrid, ModInventoryControl, ModInventoryPopup, ModItem,
                ModItemInBattle, ModItemSlot>();
}

}  // namespace game
