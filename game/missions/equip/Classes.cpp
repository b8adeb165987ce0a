#include "game/missions/equip/Classes.hpp"

#include "game/missions/equip/BattleEquip.hpp"
#include "game/missions/equip/EnterBattleWarning.hpp"
#include "game/missions/equip/EquippedBoostControl.hpp"
#include "game/missions/equip/GunSlotView.hpp"
#include "game/missions/equip/InventoryBoostControl.hpp"

namespace game {

void ListEquipClasses() {
    Class::List<BattleEquip, EnterBattleWarning, EquippedBoostControl, GunSlotView, InventoryBoostControl>();
}

}  // namespace game
