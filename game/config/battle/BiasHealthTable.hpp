#pragma once

#include <cstdint>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct MissionBiasHealthRecord {
    std::uint16_t ID = 0;
    int Mission = 0;
    std::uint8_t FromWave = 0, ToWave = 0;  ///< only a note for the reader of the table
    float BiasHealth = 0;                   ///< factor of the zombies' hit points

    static void Describe(ClassList<MissionBiasHealthRecord>& it);
};

/// How tough the zombies are in each mission of a mode without end.
class BiasHealthTable : public KConfigDataTable<MissionBiasHealthRecord> {
public:
    /// 1 for a mission without a row.
    float GetBiasHealhByMissionId(int missionid) const;

protected:
    explicit BiasHealthTable(std::string_view tableName) : KConfigDataTable(tableName) {}

private:
    void OnDataLoaded() override;
};

}  // namespace game
