/*
 * Hands the gear tables to the class registry in one call, which names each of them as a type.
 */
#include "game/config/Classes.hpp"

#include "game/config/gear/ConfigDamageLimitByGear.hpp"
#include "game/config/gear/ConfigDroneData.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/gear/ConfigGearUpgrade.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/gear/ConfigModDrone.hpp"
#include "game/config/gear/ConfigModSlot.hpp"
#include "game/config/gear/ConfigModTrade.hpp"
#include "game/config/gear/ConfigPlayerArmor.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/config/gear/ConfigSkillSpAbEff.hpp"
#include "game/config/gear/ConfigUpgradeArmor.hpp"

namespace game {

// A new gear table needs its header above and its type in this list. The list is in alphabetical
// order, which makes a missing table easy to spot.
void ListGearTables() {
    Class::List<ConfigDamageLimitByGear, ConfigDroneData, ConfigGear, ConfigGearUpgrade, ConfigMod, ConfigModDrone,
                ConfigModSlot, ConfigModTrade, ConfigPlayerArmor, ConfigSkillSpAb, ConfigSkillSpAbEff,
                ConfigUpgradeArmor>();
}

}  // namespace game
