#include "game/shop/skins/GunSkinManager.hpp"

#include <algorithm>

#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/skins/SkinBundles.hpp"

namespace game {
namespace {

Row<ItemConfig> RowOfGun(int gunId) { return ConfigManager::instance()->configItem()->GetConfigByID(gunId); }

/// The row that names and pictures the gun in that skin; none where the gun's own row does.
Row<WeaponSkinRecord> NamingSkin(const ItemConfig& gun, int skinIndex) {
    const int worn = GunSkinManager::WornSkinIndex(gun.idItem);
    if (skinIndex <= 0 && worn == 0) return nullptr;
    return ConfigManager::instance()->configItemSkin()->GetSkinRecord(
        gun.picName, skinIndex == GunSkinManager::Worn ? worn : skinIndex);
}

}  // namespace

int GunSkinManager::WornSkinIndex(int gunId) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub) return 0;
    if (const std::optional<int> lent = GunTrainManager::LentSkinOf(gunId)) return *lent;
    const Row<ItemConfig> gun = RowOfGun(gunId);
    const SkinData* skins = gun ? hub->userData->gunSkinData.Find(gun->picName) : nullptr;
    return skins ? std::max(skins->CurrentIndex, 0) : 0;
}

Row<WeaponSkinRecord> GunSkinManager::WornSkin(int gunId) {
    const int index = WornSkinIndex(gunId);
    if (index == 0) return nullptr;
    return ConfigManager::instance()->configItemSkin()->GetSkinRecord(RowOfGun(gunId)->picName, index);
}

int GunSkinManager::GetNameID(int gunId, int skinIndex) {
    const Row<ItemConfig> gun = RowOfGun(gunId);
    if (!gun) return 0;
    const Row<WeaponSkinRecord> skin = NamingSkin(*gun, skinIndex);
    return skin ? skin->nameID : gun->idName;
}

std::string GunSkinManager::GetSpriteName(int gunId, int skinIndex) {
    const Row<ItemConfig> gun = RowOfGun(gunId);
    if (!gun) return {};
    const Row<WeaponSkinRecord> skin = NamingSkin(*gun, skinIndex);
    return skin ? SkinName(*skin) : gun->picName;
}

int GunSkinManager::GetFreezeTime(int gunId) {
    const Row<WeaponSkinRecord> skin = WornSkin(gunId);
    return skin ? skin->freezeTime : 0;
}

int GunSkinManager::GetHeadShotCashBonus(int gunId) {
    const Row<WeaponSkinRecord> skin = WornSkin(gunId);
    return skin ? skin->headshotCashBonus : 0;
}

int GunSkinManager::GetBuffStarLevel(int gunId) {
    const Row<WeaponSkinRecord> skin = WornSkin(gunId);
    return skin ? skin->buffStarLevel : 0;
}

Rows<WeaponSkinRecord> GunSkinManager::GetListGunSkinCanRandomInLootBox() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<ConfigManager> tables = ConfigManager::instance();
    Rows<WeaponSkinRecord> skins;
    for (const Row<WeaponSkinRecord> skin : *tables->configItemSkin()) {
        const Row<ItemConfig> gun = tables->configItem()->GetConfigByName(skin->picName);
        if (gun && (hub->level() >= gun->levelUnlock || hub->userData->inventory.Has(gun->idItem)))
            skins.push_back(skin);
    }
    return skins;
}

}  // namespace game
