#include "game/shop/guns/ControlItemEquiped.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/player/OverHeatUIControl.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/guns/ShopRules.hpp"
#include "game/shop/skins/GunSkinManager.hpp"

namespace game {

void ControlItemEquiped::Describe(ClassList<ControlItemEquiped>& it) {
    FIELDS(pic, name, indexEquip, controlItemEquiped, overHeat);
    METHODS(OnClick);
}

void ControlItemEquiped::Refresh() {
    curItemID = GunInSlot(indexEquip);
    ResetEquip();
}

void ControlItemEquiped::SetPic(int id) {
    const bool isGun = static_cast<bool>(ConfigManager::instance()->configItem()->GetConfigByID(id));
    pic->Show(id, GunSkinManager::WornSkinIndex(id));
    name->SetText(isGun ? Upper(ShownNameOf(id)) : "");
    if (isGun && overHeat) overHeat->SetData(id);
}

void ControlItemEquiped::OnClick() {
    // What an empty slot gave up is no gun, and must not empty the other slot.
    if (curIDNeedEquip <= 0) return;
    std::swap(curItemID, curIDNeedEquip);
    controlItemEquiped->curIDNeedEquip = curIDNeedEquip;
    ResetEquip();
    controlItemEquiped->ResetEquip();
}

void ControlItemEquiped::OnOkEquip() {
    ZSystem::instance()->EquipedItems(indexEquip, curItemID);
    curIDNeedEquip = 0;
}

}  // namespace game
