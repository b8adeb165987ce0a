#include "game/seasons/pvp/PVPGunSlot.hpp"

#include "engine/core/ClassList.hpp"
#include "game/seasons/pvp/PVPGunItem.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/ControlWeaponStats.hpp"

namespace game {

void PVPGunSlot::Describe(ClassList<PVPGunSlot>& it) {
    FIELDS(slotID, gun, damInfo, upgradeGunObj, addGunObj);
    METHODS(UpgradeGun_OnClick);
}

void PVPGunSlot::SetDamInfo() {
    const int gunId = GunInPvPSlot(slotID);
    const bool hasGun = gunId != EmptySlot;
    addGunObj->SetOn(!hasGun);
    for (SceneObject* part : {&gun->Object(), &damInfo->Object(), &*upgradeGunObj}) part->SetOn(hasGun);
    if (!hasGun) return;
    gun->Init(gunId, slotID);
    damInfo->SetData(gunId, GunStats::Damage, {}, GunPartType::Total);
}

void PVPGunSlot::UpgradeGun_OnClick() {
    const int gunId = GunInPvPSlot(slotID);
    if (gunId == EmptySlot) return;
    ControlShop::ShowShop(gunId, false, false);
    constexpr bool LeavesShopWithParts = true;
    ControlShop::instance()->ShowUpgradePart(LeavesShopWithParts, {}, GunPartType::Total);
}

}  // namespace game
