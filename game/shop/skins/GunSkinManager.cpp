#include "game/shop/skins/GunSkinManager.hpp"

#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/player/GunTrainManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {

int GunSkinManager::WornSkinIndex(int gunId) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub) return 0;
    if (const std::optional<int> lent = GunTrainManager::LentSkinOf(gunId)) return *lent;
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    const SkinData* skins = gun ? hub->userData->gunSkinData.Find(gun->picName) : nullptr;
    return skins ? std::max(skins->CurrentIndex, 0) : 0;
}

Row<WeaponSkinRecord> GunSkinManager::WornSkin(int gunId) {
    const int index = WornSkinIndex(gunId);
    if (index == 0) return nullptr;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    return tables->configItemSkin()->GetSkinRecord(tables->configItem()->GetConfigByID(gunId)->picName, index);
}

int GunSkinManager::GetNameID(int gunId, int skinIndex) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ItemConfig> gun = tables->configItem()->GetConfigByID(gunId);
    if (!gun) return 0;
    const Row<WeaponSkinRecord> skin =
        skinIndex > 0 ? tables->configItemSkin()->GetSkinRecord(gun->picName, skinIndex) : nullptr;
    return skin ? skin->nameID : gun->idName;
}

int GunSkinManager::GetFreezeTime(int gunId) {
    const Row<WeaponSkinRecord> skin = WornSkin(gunId);
    return skin ? skin->freezeTime : 0;
}

int GunSkinManager::GetBuffStarLevel(int gunId) {
    const Row<WeaponSkinRecord> skin = WornSkin(gunId);
    return skin ? skin->buffStarLevel : 0;
}

int GunSkinManager::GetHeadShotCashBonus(int gunId) {
    const Row<WeaponSkinRecord> skin = WornSkin(gunId);
    return skin ? skin->headshotCashBonus : 0;
}

}  // namespace game
