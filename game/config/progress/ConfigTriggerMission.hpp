/*
 * Rows that tie a range of missions to a pack, and the table that holds them. Nothing here looks a
 * row up by mission: a caller walks the rows of GetListItem, or asks by index once loading has
 * indexed that column.
 */
#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct TriggerMissionRecord {
    std::uint8_t index = 0;
    std::string namePack;
    int missionMin = 0, missionMax = 0;
    int packID = 0, packIDBackup = 0;

    static void Describe(ClassList<TriggerMissionRecord>& it);
};

/// Which pack a range of missions opens.
class ConfigTriggerMission : public KConfigDataTable<TriggerMissionRecord> {
public:
    ConfigTriggerMission();

    const Rows<TriggerMissionRecord>& GetListItem() const { return records; }

    /// May be none.
    Row<TriggerMissionRecord> GetConfigByIndex(std::uint8_t index) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
