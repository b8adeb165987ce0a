#pragma once

#include <memory>

#include "game/Game.hpp"
#include "game/map/region/Region.hpp"

namespace game {

/// The player's way through the regions.
class RegionManager {
public:
    std::unique_ptr<Region> curRegion;  ///< none until `Init`
    int curActiveRegion = 0;            ///< the `Id` of the region that the player is in

    void Init() { PENDING("loads the regions and builds the active one"); }
};

}  // namespace game
