/*
 * Enters the ten table classes of the world map and the region maps in the class list with a
 * single call.
 */
#include "game/config/Classes.hpp"

#include "game/config/map/ConfigBossOnMapByLevel.hpp"
#include "game/config/map/ConfigCDNRegion.hpp"
#include "game/config/map/ConfigDefaultIcon.hpp"
#include "game/config/map/ConfigIconOnMapUI.hpp"
#include "game/config/map/ConfigMapIcon.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/map/ConfigRegionMap.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/config/map/ConfigRegionMissionFog.hpp"
#include "game/config/map/ConfigSpecOpsDetail.hpp"

namespace game {

// Only the tables are named here, not their row types. Each one needs its header included above,
// so a new table takes two edits in this file.
void ListMapTables() {
    Class::List<ConfigBossOnMapByLevel, ConfigCDNRegion, ConfigDefaultIcon, ConfigIconOnMapUI, ConfigMapIcon,
                ConfigRegion, ConfigRegionMap, ConfigRegionMission, ConfigRegionMissionFog, ConfigSpecOpsDetail>();
}

}  // namespace game
