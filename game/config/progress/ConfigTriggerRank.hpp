/*
 * Rows that tie one rank to a pack, and the table that holds them. Lookup goes by the row's index,
 * not by its rank, so finding the pack of a rank means walking the rows of GetListItem.
 */
#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct TriggerRankRecord {
    std::uint8_t index = 0;
    std::string namePack;
    int rank = 0;
    int packID = 0, packIDBackup = 0;

    static void Describe(ClassList<TriggerRankRecord>& it);
};

/// Which pack a rank opens.
class ConfigTriggerRank : public KConfigDataTable<TriggerRankRecord> {
public:
    ConfigTriggerRank();

    const Rows<TriggerRankRecord>& GetListItem() const { return records; }

    /// May be none.
    Row<TriggerRankRecord> GetConfigByIndex(std::uint8_t index) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
