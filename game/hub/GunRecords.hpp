#pragma once

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"

namespace game {

/// The gun as its table has it, without any part; none for an unknown gun.
inline Row<UpgradeWeaponRecord> PlainGun(int gunId) {
    return ConfigManager::instance()->configUpgradeItem()->GetConfigById(gunId);
}

/// The levels of all six parts of a gun.
inline Row<PartInfosPerGun> PartsOfGun(int gunId) {
    return ConfigManager::instance()->configGunParts()->GetPartInfosByGunId(gunId);
}

}  // namespace game
