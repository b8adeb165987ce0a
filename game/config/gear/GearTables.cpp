/*
 * Supplies the column lists, indexes and lookups of three tables: gear, the upgrade levels of
 * gear, and the damage limits that go with a gear point total. The first two build their indexes
 * once their data has loaded, under the same column names that their lookups pass on. The damage
 * limits are searched by range instead, and answer with a row at the edge of the table when no
 * range fits.
 */
#include "engine/core/ClassList.hpp"
#include "game/config/gear/ConfigDamageLimitByGear.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/gear/ConfigGearUpgrade.hpp"

namespace game {

void GearRecord::Describe(ClassList<GearRecord>& it) {
    FIELDS(gearId, gearTypeId, levelUnlock, priceMedal, priceGold, gearPoint, nameId, iconName, materialName);
}

ConfigGear::ConfigGear() : KConfigDataTable("ConfigGear") {}

void ConfigGear::OnDataLoaded() {
    RebuildIndexField("gearId");
    RebuildIndexField("gearTypeId");
    for (const Row<GearRecord> row : records) row->ParseData();
}

Row<GearRecord> ConfigGear::GetConfigById(int id) const { return Find("gearId", id); }

Rows<GearRecord> ConfigGear::GetConfigsByType(GearType type) const { return FindAll("gearTypeId", type); }

void GearUpgradeRecord::Describe(ClassList<GearUpgradeRecord>& it) {
    FIELDS(gearId, level, priceMedal, priceGold, gearPoint);
}

ConfigGearUpgrade::ConfigGearUpgrade() : KConfigDataTable("ConfigGearUpgrade") {}

void ConfigGearUpgrade::OnDataLoaded() { RebuildIndexField("gearId"); }

Row<GearUpgradeRecord> ConfigGearUpgrade::GetConfigByIdAndLevel(int id, int level) const {
    return FirstWhere([&](const GearUpgradeRecord& row) { return row.gearId == id && row.level == level; });
}

Rows<GearUpgradeRecord> ConfigGearUpgrade::GetConfigsById(int id) const { return FindAll("gearId", id); }

// Counts rows and never reads their levels, so it equals the highest level only while a gear's
// levels run from 1 without gaps: levels 1, 2 and 3 give 3.
int ConfigGearUpgrade::GetMaxLevel(int gearid) const { return static_cast<int>(GetConfigsById(gearid).size()); }

void DamageLimitByGearRecord::Describe(ClassList<DamageLimitByGearRecord>& it) {
    FIELDS(Id, MinGear, MaxGear, MinDamage, MaxDamage);
}

ConfigDamageLimitByGear::ConfigDamageLimitByGear() : KConfigDataTable("ConfigDamageLimitByGear") {}

Row<DamageLimitByGearRecord> ConfigDamageLimitByGear::GetConfigByGearPoint(int gearpoint) const {
    const auto covers = [&](const DamageLimitByGearRecord& row) {
        return row.MinGear <= gearpoint && gearpoint <= row.MaxGear;
    };
    if (const Row<DamageLimitByGearRecord> row = FirstWhere(covers)) return row;
    // Below the first minimum the first row serves; everything else that no range covers, a gap
    // between two ranges included, gets the last row. The rows must therefore be sorted by rising
    // gear.
    return !isEmpty() && gearpoint < FirstRow()->MinGear ? FirstRow() : LastRow();
}

}  // namespace game
