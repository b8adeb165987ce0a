#pragma once

#include <memory>

#include "game/Game.hpp"
#include "game/map/region/Region.hpp"

namespace game {

/// The player's way through the regions: which is active, what that has unlocked, and the start of a mission.
class RegionManager {
public:
    int curActiveRegion = 0;            ///< the lowest region that is not done; the last one once all are
    std::unique_ptr<Region> curRegion;  ///< the one that the map shows, which may be another; none until `Init`
    std::vector<Row<RegionConfig>> regionConfigs;

    // The mission that was started last.
    bool is_mission_replayed = false;  ///< it had been won before
    int last_battle_id = 0;            ///< its number; for World Ops and PvP its battle
    int last_region = 0;               ///< the active region at its start
    RegionMissionType last_battle_type = RegionMissionType::Farm;

    bool isinit = false;  ///< a cloud load clears it, so that the next use follows the loaded profile

    /// Unless `isinit`, finds the active region in the profile, gives it a record there if it has none, and shows it.
    /// The hub calls it at every use.
    void Init();

    int MaxRegion() const { return static_cast<int>(regionConfigs.size()); }
    /// Works the active region out of the profile.
    int GetCurActiveRegion() const;
    /// Marks the shown region as done and makes the next one active.
    void UnlockNextRegion();

    /// Show another region, if there is such a one.
    void SetRegion(int regionId);
    void NextRegion() { SetRegion(curRegion->RegionId() + 1); }
    void PrevertRegion() { SetRegion(curRegion->RegionId() - 1); }

    bool is_new_mission(int missionid, RegionMissionType type) const;
    /// Whether the gun passes all requirements of a mission of the shown region, without a warning.
    bool IsRequirementPassWarning(int missionid, RegionMissionType type, int gunid) const;

    /// Records a mission of the shown region, or a battle of World Ops or PvP, and has it loaded. It takes no energy.
    void StartMission(int missionid, RegionMissionType type);
    /// The screens stay for a moment after a start, and a second tap must not pay again.
    static bool IsBattleOnItsWay();

    /// A region's record in the profile. `FindProgress` may give none; `ProgressOf` makes one that is missing.
    static Row<RegionStoreData> FindProgress(int region);
    static RegionStoreData& ProgressOf(int region);
    /// The number of a region's next mission to win; 0 without a record.
    static int GetCurProgress(int region, RegionMissionType type);

    // What the first region's missions open.
    static bool IsWorldOpsUnlock();
    static bool IsPvPUnlock() { return GetCurProgress(1, RegionMissionType::Special) > 1; }
    static bool IsPiggyBankUnlock() { return GetCurProgress(1, RegionMissionType::Main) > 7; }
    static bool IsPocketOfGoldUnlock() { return IsPiggyBankUnlock(); }

    /// For developers: wins every region, or the shown one.
    void UnlockAllRegion();
    void CheatCleanCurRegion();
};

}  // namespace game
