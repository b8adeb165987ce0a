#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct RegionConfig {
    int Id = 0;               ///< from 1, without gaps
    std::string RegionName;   ///< in English; screens translate it
    int LoopFarmMission = 0;  ///< once all farm missions are played, the next is drawn from this number on
    int cashScale = 0;        ///< percent by which cash packs are scaled while the region is the active one

    static void Describe(ClassList<RegionConfig>& it);
};

/// The regions of the campaign.
class ConfigRegion : public KConfigDataTable<RegionConfig> {
public:
    ConfigRegion();

    /// May be none.
    Row<RegionConfig> GetConfigById(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
