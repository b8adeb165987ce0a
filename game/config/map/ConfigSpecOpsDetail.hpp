#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct SpecOpsDetailConfig {
    int RegionId = 0;
    int SpecOpsId = 0;          ///< the mission's number within its region
    int DesId = 0, NameId = 0;  ///< text ids

    static void Describe(ClassList<SpecOpsDetailConfig>& it);
};

/// What the intro of a special-ops mission says.
class ConfigSpecOpsDetail : public KConfigDataTable<SpecOpsDetailConfig> {
public:
    ConfigSpecOpsDetail();

    /// May be none.
    Row<SpecOpsDetailConfig> GetConfigById(int regionid, int specopsid) const;
};

}  // namespace game
