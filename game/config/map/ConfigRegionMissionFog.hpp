#pragma once

#include "game/config/map/RegionMissionConfigFog.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// Fog and background colour by battle.
class ConfigRegionMissionFog : public KConfigDataTable<RegionMissionConfigFog> {
public:
    ConfigRegionMissionFog();

    /// By battle id. None for a battle that keeps its scene's own look.
    Row<RegionMissionConfigFog> GetConfigById(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
