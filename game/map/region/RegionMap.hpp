#pragma once

#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace game {

/// The screen that shows a region and its missions.
class RegionMap {
public:
    // The screen that opens over the region map when it comes back after the battle.
    static inline Static<bool> needToOpenPvP;
    static inline Static<bool> needToOpenWorldOps;

    /// Forgets which mission of a region and type was selected.
    static void ResetCurMisionIndex(int /*regionId*/, RegionMissionType /*missionType*/) {
        PENDING("forgets the selected mission");
    }

    /// Closes the region map after the delay, if it is open.
    static void RequestCloseWithDelay(float /*delayTime*/) { PENDING("closes the region map after the delay"); }
};

}  // namespace game
