#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/events/EventReward.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/missions/BattleRequirement.hpp"

namespace game {

struct RegionConfig;
struct RegionMissionConfig;
struct RegionStoreData;

enum class RegionStatus { Lock, Active, Done };

/// The region that the map shows, and the mission in play.
///
/// Missions are numbered from 1 within their type. A trial has no number: it is the day's trial, whatever is passed.
/// Asking about a mission that the region does not have throws.
class Region {
public:
    static constexpr int NoTrial = -1;
    static constexpr int EquippedGun = -1;  ///< as a gun id: the gun in the first slot

    Row<RegionConfig> regionConfig;
    std::vector<Row<RegionMissionConfig>> listMainMission, listSpecialMission, listFarmMission;
    RegionMissionType curMissionType = RegionMissionType::Main;  ///< back to `Main` once the mission is finished
    int curMissionId = 0;                                        ///< the number of the mission in play

    /// Shows another region. Of a locked one only the row is taken: missions and progress stay those shown before.
    void Init(int regionid);

    int RegionId() const;
    const std::string& GetRegionName() const;
    int GetLoopFarmMission() const;
    RegionStatus GetRegionStatus() const;
    bool CanNextRegion() const;
    bool CanPrevertRegion() const { return RegionId() > 1; }

    // ---- Region.cpp: progress

    /// The profile's own record. It is looked up each time, since a cloud load replaces the profile's list.
    RegionStoreData& storeData() const;

    int GetMaxMission(RegionMissionType type) const;
    /// The number of the next mission to win, which is one past the last when all are won; 0 for a type without order.
    int GetCurPassedMission(RegionMissionType type) const;
    /// The mission to offer. Past the last farm mission each call draws one.
    int GetCurActiveMission(RegionMissionType type) const;
    bool CanNextMission(int missionid, RegionMissionType type) const;
    static bool CanPreMission(int missionid) { return missionid > 1; }
    /// The `Id` of this region's trial row for the day's trial gun, or `NoTrial`.
    int GetCurDailyMissionId() const;
    /// A trial lends a gun that is still ahead of the player. One that is not gives way to the next.
    static void ReplaceOutdatedTrial();

    /// Whether there is a mission of the kind to play. Not once the day's trial is won, nor where the region has none.
    bool HasMission(RegionMissionType type) const;
    /// Nothing of the kind is left but replays, which pay a tenth.
    bool IsWonOut(RegionMissionType type) const { return GetCurPassedMission(type) > GetMaxMission(type); }
    /// The kind to offer: the first of special ops, main and farm whose latest mission the equipped gun may enter; else
    /// special ops. Once all special ops or all main missions are won, the other kind.
    RegionMissionType GetPossibleMissionType() const;

    /// Books the mission in play as won.
    void FinishCurMission();

    // ---- Region_Missions.cpp: what a mission costs, pays and asks

    std::string GetMissionDes(int missionid, RegionMissionType type) const;
    int GetMissionEnergy(int missionid, RegionMissionType type) const;
    int GetBattleId(int missionid, RegionMissionType type) const;
    /// Empty for none.
    std::string GetCutSceneName(int missionid, RegionMissionType type) const;
    int GetLightMap(int missionid, RegionMissionType type) const;

    /// A main or special mission that was won before pays a tenth of its cash.
    std::vector<EventReward> GetRewards(int missionid, RegionMissionType type) const;

    /// The classes of gun that the mission accepts; none when it takes any.
    std::vector<NewGunType> GetGunClasses(int missionid, RegionMissionType type) const;
    /// The classes of gun first, then damage, clip size, fire rate, accuracy and stability, as far as the row asks.
    std::vector<BattleRequirement> GetRequirement(int missionid, RegionMissionType type, int gunid = EquippedGun) const;
    /// For "Rifle|Shotgun": the one class that the gun is of, passed, or else every class, restricted.
    static std::vector<BattleRequirement> GetGunRequirement(std::string_view gunrequire, int gunid);
    /// For "100|150": the value below which the gun is restricted, and that from which it passes without a warning.
    static BattleRequirement GetGunPowRequirement(std::string_view powrequire, BattleRequirementType type, int gunid);

    /// How a stat stands to its two thresholds, of which 0 is not set; `requirevalue` gets the one to show.
    static BattleRequirementStatus GetStatusByBigValueBest(float value, float warningvalue, float restrictedvalue,
                                                           float& requirevalue);
    static BattleRequirementStatus GetStatusByLowValueBest(float value, float warningvalue, float restrictedvalue,
                                                           float& requirevalue);

private:
    const std::vector<Row<RegionMissionConfig>>& ListOf(RegionMissionType type) const;
    Row<RegionMissionConfig> RowOf(int missionid, RegionMissionType type) const;
    static Row<RegionMissionConfig> TrialRowIn(int regionId);
    bool MayEnterLatest(RegionMissionType type) const;
    void FinishMainMission();
    void FinishSpecialMission();

    int progressRegionId = 1;  ///< the region whose missions and progress it holds
};

}  // namespace game
