#include "game/missions/equip/EquippedBoostControl.hpp"

#include "engine/core/ClassList.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {

void EquippedBoostControl::Describe(ClassList<EquippedBoostControl>& it) { METHODS(EquippedClick); }

void EquippedBoostControl::Hold(BoostItems boost) {
    boostItem = boost;
    ResetBoost();
}

void EquippedBoostControl::ResetBoost() { ShowByTurning(Object(), boostItem != BoostItems::None); }

void EquippedBoostControl::EquippedClick() {
    if (boostItem != BoostItems::None) battleEquip->UpdateBoost(*this);
}

}  // namespace game
