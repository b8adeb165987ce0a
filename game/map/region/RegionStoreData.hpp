#pragma once

#include "game/map/region/RegionMissionType.hpp"

namespace game {

/// The player's progress in one region. Each counter is the number of the next mission to win, from 1.
struct RegionStoreData {
    int region = 0;
    bool done = false;  ///< its last special-ops mission was won
    int curmainmisson = 1;
    int curspecialmission = 1;
    int curfarmmission = 1;  ///< keeps growing past the number of missions

    /// 0 for a type that has no counter.
    int CounterOf(RegionMissionType type) const {
        switch (type) {
        case RegionMissionType::Main: return curmainmisson;
        case RegionMissionType::Special: return curspecialmission;
        case RegionMissionType::Farm: return curfarmmission;
        default: return 0;
        }
    }

    /// Nothing was won here yet. Such a record is not saved.
    bool isJustStarted() const { return *this == RegionStoreData{region}; }

    bool operator==(const RegionStoreData&) const = default;
};

}  // namespace game
