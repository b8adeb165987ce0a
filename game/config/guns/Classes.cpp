/*
 * Hands the gun table classes to the engine's class list in one call.
 */
#include "game/config/Classes.hpp"

#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigRecommendGun.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/config/guns/ConfigUpgradeWeaponLoopInfi.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponAnim.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/config/guns/ConfigWeaponSniper.hpp"
#include "game/config/guns/ConfigWeaponUpgradeEffect.hpp"

namespace game {

// The tables are passed as template arguments, so their full definitions must be included above. A
// new gun table needs both its header there and its name in this list.
void ListGunTables() {
    Class::List<ConfigGunParts, ConfigHandSkin, ConfigRecommendGun, ConfigUpgradeWeapon, ConfigUpgradeWeaponLoopInfi,
                ConfigWeapon, ConfigWeaponAnim, ConfigWeaponSkin, ConfigWeaponSniper, ConfigWeaponUpgradeEffect>();
}

}  // namespace game
