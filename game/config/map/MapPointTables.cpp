/*
 * Holds the tables that place and picture the points of the world map and the region maps. Columns
 * are named in `Describe`, and where a table has a key column, `OnDataLoaded` indexes it for
 * `Find`. Look-ups by a column without an index walk the rows instead. A battle's difficulty
 * becomes an icon in two steps, first to a type letter and then to the first row of that type.
 */
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/map/ConfigBossOnMapByLevel.hpp"
#include "game/config/map/ConfigDefaultIcon.hpp"
#include "game/config/map/ConfigIconOnMapUI.hpp"
#include "game/config/map/ConfigMapIcon.hpp"
#include "game/config/map/ConfigRegionMap.hpp"

namespace game {

void RegionMapRecord::Describe(ClassList<RegionMapRecord>& it) { FIELDS(id, regionId, iconId, posX, posY); }

ConfigRegionMap::ConfigRegionMap() : KConfigDataTable("ConfigRegionMap") {}

Rows<RegionMapRecord> ConfigRegionMap::GetRegionMapRecordsByRegionId(int regionId) const {
    // A region has many points and this table builds no index, so each call walks all rows and
    // returns a new list. A caller that needs the points often should keep the result.
    return AllWhere([&](const RegionMapRecord& row) { return row.regionId == regionId; });
}

void IconRecord::Describe(ClassList<IconRecord>& it) {
    FIELDS(type, atlasName, spriteName, spriteName_Disable, iconName, localScale, nameY, progressY);
}

// The table name differs from the class name here, as it does for `ConfigIconOnMapUI` and
// `ConfigBossOnMapByLevel`.
ConfigMapIcon::ConfigMapIcon() : KConfigDataTable("ConfigIcons") {}

void ConfigMapIcon::OnDataLoaded() { RebuildIndexField("type"); }

Row<IconRecord> ConfigMapIcon::GetIconRecord(int type) const { return Find("type", type); }

void IconOnMapUIConfig::Describe(ClassList<IconOnMapUIConfig>& it) { FIELDS(iconID, funcAction, type, iconName); }

ConfigIconOnMapUI::ConfigIconOnMapUI() : KConfigDataTable("ConfigPointOnMap") {}

void ConfigIconOnMapUI::OnDataLoaded() { RebuildIndexField("iconID"); }

Row<IconOnMapUIConfig> ConfigIconOnMapUI::GetConfigByID(std::uint8_t ID) const { return Find("iconID", ID); }

std::uint8_t ConfigIconOnMapUI::IconOfDifficulty(int difficulty) const {
    switch (difficulty) {
    case BattleConfig::Easy: return GetRandomIDEasy();
    case BattleConfig::Medium: return GetRandomIDMedium();
    case BattleConfig::Hard: return GetRandomIDHard();
    // Ends in the same 0 that `GetRandomID` gives when no row has the letter, so callers have one
    // value to test for.
    default: return 0;
    }
}

std::uint8_t ConfigIconOnMapUI::GetRandomID(std::string_view type) const {
    // `type` has no index and may repeat, so table order decides which icon a type gets.
    const auto row = FirstWhere([&](const IconOnMapUIConfig& icon) { return icon.type == type; });
    return row ? row->iconID : 0;
}

void DefaultIconConfig::Describe(ClassList<DefaultIconConfig>& it) { FIELDS(id, iconID, nameMapID, idPosition); }

ConfigDefaultIcon::ConfigDefaultIcon() : KConfigDataTable("ConfigDefaultIcon") {}

void ConfigDefaultIcon::OnDataLoaded() { RebuildIndexField("id"); }

Row<DefaultIconConfig> ConfigDefaultIcon::GetConfigByID(std::uint8_t id) const { return Find("id", id); }

void BossOnMapByLevelConfig::Describe(ClassList<BossOnMapByLevelConfig>& it) {
    FIELDS(level, levelPlayer, battleInfoID);
}

ConfigBossOnMapByLevel::ConfigBossOnMapByLevel() : KConfigDataTable("ConfigMapIconByXP") {}

void ConfigBossOnMapByLevel::OnDataLoaded() { RebuildIndexField("level"); }

Row<BossOnMapByLevelConfig> ConfigBossOnMapByLevel::GetConfigByLevel(std::uint8_t level) const {
    // `level` is the boss mission's level; the caller compares `levelPlayer` itself.
    return Find("level", level);
}

}  // namespace game
