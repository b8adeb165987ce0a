#pragma once

#include <string>

#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace game {

/// The region that the map shows, and the mission in play.
class Region {
public:
    int RegionId = 0;
    int curMissionId = 0;                                        ///< the mission's number within its kind, from 1
    RegionMissionType curMissionType = RegionMissionType::Main;  ///< back to `Main` once the mission is finished

    /// The cut-scene that plays when a mission is won; empty for none.
    std::string GetCutSceneName(int /*missionId*/, RegionMissionType /*type*/) const {
        PENDING("reads the mission's cut-scene");
        return {};
    }
};

}  // namespace game
