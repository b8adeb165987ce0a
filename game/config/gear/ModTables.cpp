/*
 * Supplies the column lists, indexes and lookups for mods, mod slots, the trade points of mods,
 * and drones. Loading the mods also turns each row's two stat texts into parallel lists of
 * numbers, which stay empty until then. Most lookups pass a key to an indexed column, but the
 * trade points and the drone levels fall back to another row's value when the level asked for has
 * no row.
 */
#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "game/config/gear/ConfigDroneData.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/gear/ConfigModDrone.hpp"
#include "game/config/gear/ConfigModSlot.hpp"
#include "game/config/gear/ConfigModTrade.hpp"

namespace game {

void ModRecord::Describe(ClassList<ModRecord>& it) {
    FIELDS(Id, NameId, DesId, Type, Category, MaxLevel, strBaseStat, strUpgradeStat, iconName, none);
}

void ModRecord::ParseData() {
    // Both lists start empty, so parsing a row again does not append its stats a second time.
    BaseStats.clear();
    UpgradeStat.clear();
    const std::vector<std::string> bases = Split(strBaseStat, '|');
    const std::vector<std::string> upgrades = Split(strUpgradeStat, '|');
    if (upgrades.size() < bases.size())
        Log::Warning("mod {} has {} stats but only {} upgrade values", Id, bases.size(), upgrades.size());
    // Stops at the shorter list: "10|20|30" with "1|2" gives two stats, and the third is dropped
    // after the warning.
    for (std::size_t stat = 0; stat < bases.size() && stat < upgrades.size(); ++stat) {
        const std::optional<float> base = ParseReal(bases[stat]);
        const std::optional<float> upgrade = ParseReal(upgrades[stat]);
        // A pair goes in whole or not at all, which keeps both lists equally long. Later stats
        // then move up one place: "5|x|7" with "1|2|3" gives 5, 7 and 1, 3.
        if (!base || !upgrade) continue;
        BaseStats.push_back(*base);
        UpgradeStat.push_back(*upgrade);
    }
}

ConfigMod::ConfigMod() : KConfigDataTable("ConfigMod") {}

void ConfigMod::OnDataLoaded() {
    RebuildIndexField("Id");
    RebuildIndexField("Type");
    RebuildIndexField("Category");
    RebuildIndexField("iconName");
    for (const Row<ModRecord> row : records) row->ParseData();
}

Row<ModRecord> ConfigMod::GetModConfigById(int id) const { return Find("Id", id); }

Row<ModRecord> ConfigMod::GetModConfigByIconName(std::string_view iconname) const { return Find("iconName", iconname); }

Rows<ModRecord> ConfigMod::GetModConfigByType(ModType type) const { return FindAll("Type", type); }

Rows<ModRecord> ConfigMod::GetModConfigByCategory(ModCategory category) const { return FindAll("Category", category); }

void ModSlotRecord::Describe(ClassList<ModSlotRecord>& it) {
    FIELDS(Id, unlockbygold, unlockbygear, unlockbypaying, defaultPayPrice);
}

ConfigModSlot::ConfigModSlot() : KConfigDataTable("ConfigModSlot") {}

void ConfigModSlot::OnDataLoaded() { RebuildIndexField("Id"); }

Row<ModSlotRecord> ConfigModSlot::GetModConfigById(int id) const { return Find("Id", id); }

void ModTradeRecord::Describe(ClassList<ModTradeRecord>& it) { FIELDS(Level, Point); }

ConfigModTrade::ConfigModTrade() : KConfigDataTable("ConfigModTrade") {}

void ConfigModTrade::OnDataLoaded() {
    RebuildIndexField("Level");
    // This is the point of the last row, not a computed maximum, so the file must end with the
    // highest level.
    MaxPoint = isEmpty() ? 0 : LastRow()->Point;
}

int ConfigModTrade::GetPointTradeByModLevel(int level) const {
    const Row<ModTradeRecord> row = Find("Level", level);
    // Any level without a row gets the last row's point, one below the first row included.
    return row ? row->Point : MaxPoint;
}

void ModDroneRecord::Describe(ClassList<ModDroneRecord>& it) {
    FIELDS(id, level, idleTime, moveTime, bulletsPerMove, clipSize, damage, reloadTime, moveSpeed, RadaRange,
           AttackRange);
}

ConfigModDrone::ConfigModDrone() : KConfigDataTable("ConfigModDrone") {}

// An exact level wins at once; otherwise the drone's highest level serves. With rows for levels 1
// to 3, asking for 7 gives level 3, and so does asking for 0. Only an id without rows gives none.
Row<ModDroneRecord> ConfigModDrone::GetModConfigByIdLevel(int id, int level) const {
    Row<ModDroneRecord> highest;
    for (const Row<ModDroneRecord> row : records) {
        if (row->id != id) continue;
        if (row->level == level) return row;
        if (!highest || row->level > highest->level) highest = row;
    }
    return highest;
}

void DroneDataRecord::Describe(ClassList<DroneDataRecord>& it) { FIELDS(droneId, uiPrefabPath, battlePrefabPath); }

ConfigDroneData::ConfigDroneData() : KConfigDataTable("ConfigDroneData") {}

void ConfigDroneData::OnDataLoaded() { RebuildIndexField("droneId"); }

Row<DroneDataRecord> ConfigDroneData::GetDroneDataConfigById(int id) const { return Find("droneId", id); }

}  // namespace game
