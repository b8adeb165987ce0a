#include "game/map/region/Classes.hpp"

#include "game/map/region/DailyMissionIntro.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/RegionMapController.hpp"
#include "game/map/region/RegionMapDragControl.hpp"
#include "game/map/region/SpecOpsIntro.hpp"

namespace game {

void ListRegionClasses() {
    Class::List<RegionMap, RegionMapController, RegionMapDragControl, SpecOpsIntro, DailyMissionIntro>();
}

}  // namespace game
