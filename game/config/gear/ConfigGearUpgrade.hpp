#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct GearUpgradeRecord {
    int gearId = 0;
    int level = 0;
    int priceMedal = 0, priceGold = 0;
    int gearPoint = 0;

    static void Describe(ClassList<GearUpgradeRecord>& it);
};

/// The levels of each piece of gear.
class ConfigGearUpgrade : public KConfigDataTable<GearUpgradeRecord> {
public:
    ConfigGearUpgrade();

    Row<GearUpgradeRecord> GetConfigByIdAndLevel(int id, int level) const;
    Rows<GearUpgradeRecord> GetConfigsById(int id) const;
    /// The number of its rows.
    int GetMaxLevel(int gearid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
