/*
 * Loads and queries the campaign tables: regions, their missions, battle fog, special-ops intros
 * and scenes to download. Look-ups by a single key use the indexes built in `OnDataLoaded`, while
 * those that combine several columns walk the rows. Mission types reach the table as one-letter
 * codes, and `LetterOf` is where an enum value becomes its letter. A missing row comes back as an
 * empty row, and the getters of single download values turn that into their own stand-by value.
 */
#include "game/config/map/ConfigCDNRegion.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/config/map/ConfigRegionMissionFog.hpp"
#include "game/config/map/ConfigSpecOpsDetail.hpp"
#include "game/config/map/RegionMissionConfigFog.hpp"

namespace game {
namespace {

std::string_view LetterOf(RegionMissionType type) {
    switch (type) {
    case RegionMissionType::Special: return "S";
    case RegionMissionType::Farm: return "F";
    case RegionMissionType::Trial: return "T";
    // Main missions and every type not named above share this letter, so a new type with its own
    // rows needs a case here; otherwise it would find the main missions.
    default: return "M";
    }
}

}  // namespace

void RegionConfig::Describe(ClassList<RegionConfig>& it) { FIELDS(Id, RegionName, LoopFarmMission, cashScale); }

ConfigRegion::ConfigRegion() : KConfigDataTable("ConfigRegion") {}

void ConfigRegion::OnDataLoaded() { RebuildIndexField("Id"); }

Row<RegionConfig> ConfigRegion::GetConfigById(int id) const { return Find("Id", id); }

void RegionMissionConfig::Describe(ClassList<RegionMissionConfig>& it) {
    FIELDS(Id, RegionId, MissionId, Type, BattleId, Energy, DesId, GunRequired, DamageRequired, ClipsizeRequired,
           FirerateRequired, AccuracyRequired, StabilityRequired, Reward, lightMapId, cutSceneName);
}

ConfigRegionMission::ConfigRegionMission() : KConfigDataTable("ConfigRegionMission") {}

void ConfigRegionMission::OnDataLoaded() {
    RebuildIndexField("Id");
    // `RegionId` repeats across rows; this index serves `FindAll`, which collects the missions of
    // a region.
    RebuildIndexField("RegionId");
}

Row<RegionMissionConfig> ConfigRegionMission::GetConfigById(int id) const { return Find("Id", id); }

Row<RegionMissionConfig> ConfigRegionMission::GetConfigById(int regionid, int missionid, RegionMissionType type) const {
    return FirstWhere([&](const RegionMissionConfig& row) {
        // `MissionId` starts again for each region and type, so it takes all three to name one
        // mission. Region 2, mission 5 and `Farm` match the row with 2, 5 and "F".
        return row.RegionId == regionid && row.MissionId == missionid && row.Type == LetterOf(type);
    });
}

Rows<RegionMissionConfig> ConfigRegionMission::GetConfigByRegion(int regionid) const {
    return FindAll("RegionId", regionid);
}

Rows<RegionMissionConfig> ConfigRegionMission::GetConfigByRegion(int regionid, RegionMissionType type) const {
    // The list belongs to this call, so erasing from it leaves the table whole. The order of the
    // remaining rows is kept: of types M, S, M, F, asking for `Special` leaves the one S.
    Rows<RegionMissionConfig> missions = GetConfigByRegion(regionid);
    std::erase_if(missions, [&](Row<RegionMissionConfig> row) { return row->Type != LetterOf(type); });
    return missions;
}

Row<RegionMissionConfig> ConfigRegionMission::GetConfigTrialMission(std::string_view guntype, int region) const {
    return FirstWhere([&](const RegionMissionConfig& row) {
        // The whole text is compared, prefix included: "Trial_Rifle" finds a row that "Rifle" does
        // not.
        return row.RegionId == region && row.Type == "T" && row.GunRequired == guntype;
    });
}

void RegionMissionConfigFog::Describe(ClassList<RegionMissionConfigFog>& it) {
    FIELDS(BattleId, FogColor, FogDensity, BGColor);
}

ConfigRegionMissionFog::ConfigRegionMissionFog() : KConfigDataTable("ConfigRegionMissionFog") {}

void ConfigRegionMissionFog::OnDataLoaded() { RebuildIndexField("BattleId"); }

// `id` is the battle's number, not the `Id` of a mission; several missions with the same
// `BattleId` would share one look.
Row<RegionMissionConfigFog> ConfigRegionMissionFog::GetConfigById(int id) const { return Find("BattleId", id); }

void SpecOpsDetailConfig::Describe(ClassList<SpecOpsDetailConfig>& it) { FIELDS(RegionId, SpecOpsId, DesId, NameId); }

ConfigSpecOpsDetail::ConfigSpecOpsDetail() : KConfigDataTable("ConfigSpecOpsDetail") {}

Row<SpecOpsDetailConfig> ConfigSpecOpsDetail::GetConfigById(int regionid, int specopsid) const {
    // `SpecOpsId` repeats from region to region, so the region has to match too.
    return FirstWhere(
        [&](const SpecOpsDetailConfig& row) { return row.RegionId == regionid && row.SpecOpsId == specopsid; });
}

void RegionCDNConfigItem::Describe(ClassList<RegionCDNConfigItem>& it) {
    FIELDS(Id, sceneID, sceneName, downloadingDesID, requestDownloadDesID);
}

ConfigCDNRegion::ConfigCDNRegion() : KConfigDataTable("ConfigCDNRegion") {}

// The table is entered from two sides, by region and by the loader's scene number, and each has
// its own index.
void ConfigCDNRegion::OnDataLoaded() {
    RebuildIndexField("Id");
    RebuildIndexField("sceneID");
}

Row<RegionCDNConfigItem> ConfigCDNRegion::GetConfigById(int id) const { return Find("Id", id); }

Row<RegionCDNConfigItem> ConfigCDNRegion::GetConfigBySceneID(int id) const { return Find("sceneID", id); }

std::string ConfigCDNRegion::GetSceneNameFromRegionID(int regionID) const {
    const auto row = GetConfigById(regionID);
    // A region without a row and a row with an empty name look the same to the caller; use
    // `GetConfigById` to tell them apart.
    return row ? row->sceneName : "";
}

std::optional<std::string> ConfigCDNRegion::GetSceneNameFromSceneID(int sceneID) const {
    const auto row = GetConfigBySceneID(sceneID);
    // Here a missing row stays distinct from an empty scene name, unlike in the look-up by region.
    if (!row) return std::nullopt;
    return row->sceneName;
}

int ConfigCDNRegion::GetDownloadingDesIdFromRegionID(int regionID) const {
    const auto row = GetConfigById(regionID);
    // The stand-by value is -1 because 0 is what `downloadingDesID` holds by default, and so can
    // come from a row that exists.
    return row ? row->downloadingDesID : -1;
}

int ConfigCDNRegion::GetRequestDownloadDesIdFromRegionID(int regionID) const {
    const auto row = GetConfigById(regionID);
    return row ? row->requestDownloadDesID : -1;
}

}  // namespace game
