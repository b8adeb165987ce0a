#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigVictimOnMapRecord {
    int Id = 0;        ///< an objective's `npcid`
    int VictimId = 0;  ///< a row of `ConfigVictim`
    int Rotate = 0;    ///< heading in degrees
    float PosX = 0, PosY = 0, PosZ = 0;
    float HPBias = 0;  ///< factor of its hit points

    static void Describe(ClassList<ConfigVictimOnMapRecord>& it);
};

/// Where victims stand.
class ConfigVictimOnMap : public KConfigDataTable<ConfigVictimOnMapRecord> {
public:
    ConfigVictimOnMap();

    Row<ConfigVictimOnMapRecord> GetRecordById(int id) const;
    Rows<ConfigVictimOnMapRecord> GetRecordByMission(int npc) const;

private:
    void OnDataLoaded() override;
};

/// The shown name of the victim that an objective names; empty when the tables lack it.
std::string NameOfVictim(int npcid);

}  // namespace game
