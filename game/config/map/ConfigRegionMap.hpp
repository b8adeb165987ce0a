#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct RegionMapRecord {
    int id = 0;
    int regionId = 0;
    int iconId = 0;  ///< the `type` of its row in `ConfigMapIcon`
    float posX = 0, posY = 0;

    static void Describe(ClassList<RegionMapRecord>& it);
};

/// The points on the map of each region.
class ConfigRegionMap : public KConfigDataTable<RegionMapRecord> {
public:
    ConfigRegionMap();

    /// In table order.
    Rows<RegionMapRecord> GetRegionMapRecordsByRegionId(int regionId) const;
};

}  // namespace game
