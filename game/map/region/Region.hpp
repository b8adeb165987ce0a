#pragma once

#include "game/map/region/RegionMissionType.hpp"

namespace game {

/// The region that the map shows, and the mission in play.
class Region {
public:
    RegionMissionType curMissionType = RegionMissionType::Main;  ///< back to `Main` once the mission is finished
};

}  // namespace game
