#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace game {

struct RegionMissionConfig {
    int Id = 0;
    int RegionId = 0;
    int MissionId = 0;        ///< from 1 within its region and type; the rows stand in this order
    std::string Type;         ///< "M" main, "S" special ops, "F" farm, "T" daily gun trial
    int BattleId = 0;         ///< a row of `configBattleRegion`
    int Energy = 0;           ///< what it costs
    int DesId = 0;            ///< text id; 0 = described by the battle's challenge
    std::string GunRequired;  ///< "Rifle", "Shotgun", both joined by a bar, or empty; trials put "Trial_" in front

    // Each is empty, or the value below which the gun is barred, a bar, and the value from which it passes without a
    // warning (0 = no such bound). Of fire rate and accuracy the smaller value is the better one.
    std::string DamageRequired;
    std::string ClipsizeRequired;
    std::string FirerateRequired;
    std::string AccuracyRequired;
    std::string StabilityRequired;

    std::string Reward;  ///< "kind:amount", joined by bars
    int lightMapId = 0;
    std::string cutSceneName;  ///< played when the battle is won; may be empty

    static void Describe(ClassList<RegionMissionConfig>& it);
};

/// Every mission of every region. A mission type without a letter of its own means the main missions.
class ConfigRegionMission : public KConfigDataTable<RegionMissionConfig> {
public:
    ConfigRegionMission();

    /// May be none.
    Row<RegionMissionConfig> GetConfigById(int id) const;
    Row<RegionMissionConfig> GetConfigById(int regionid, int missionid, RegionMissionType type) const;

    /// In table order.
    Rows<RegionMissionConfig> GetConfigByRegion(int regionid) const;
    Rows<RegionMissionConfig> GetConfigByRegion(int regionid, RegionMissionType type) const;

    /// The region's trial whose `GunRequired` is exactly `guntype`, or none.
    Row<RegionMissionConfig> GetConfigTrialMission(std::string_view guntype, int region) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
