#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigEventGunTrialItemRequiredRecord {
    std::uint16_t RandId = 0;  ///< the rank; those from 100 on belong to the event's second form
    std::string RandName;
    int ItemRequired = 0;  ///< tokens

    static void Describe(ClassList<ConfigEventGunTrialItemRequiredRecord>& it);
};

/// The ranks of the crossbow event.
class ConfigEventGunTrialItemRequired : public KConfigDataTable<ConfigEventGunTrialItemRequiredRecord> {
public:
    ConfigEventGunTrialItemRequired();

    const Rows<ConfigEventGunTrialItemRequiredRecord>& GetListRank() const { return records; }

    /// May be none.
    Row<ConfigEventGunTrialItemRequiredRecord> GetRecordByIndex(std::uint16_t RandId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
