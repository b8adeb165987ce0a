#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigCrossbowMissionRecord {
    int DesignId = 0;                             ///< a battle's `missionID`
    int ObjectId = 0;                             ///< a row of `ConfigCrossbowObject`
    float PosX = 0, PosY = 0, PosZ = 0;           ///< where it starts
    float TargetX = 0, TargetY = 0, TargetZ = 0;  ///< where it moves to
    float RotX = 0, RotY = 0, RotZ = 0;           ///< degrees
    float Scale = 0;
    int HP = 0;           ///< hits that it takes
    float StartFrom = 0;  ///< seconds until it shows
    float Duration = 0;   ///< seconds that it stays; a negative cell means for good
    float Speed = 0;
    bool MiniCamera = false;                                                 ///< whether a small view shows it
    float CPosX = 0, CPosY = 0, CPosZ = 0, CRotX = 0, CRotY = 0, CRotZ = 0;  ///< that view's camera

    static void Describe(ClassList<ConfigCrossbowMissionRecord>& it);
};

/// The targets of the crossbow trials.
class ConfigCrossbowMission : public KConfigDataTable<ConfigCrossbowMissionRecord> {
public:
    ConfigCrossbowMission();

    Rows<ConfigCrossbowMissionRecord> GetRecordsByMission(int designid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
