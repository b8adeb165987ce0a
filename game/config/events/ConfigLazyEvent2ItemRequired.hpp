#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLazyEvent2ItemRequiredRecord {
    std::uint16_t RandId = 0;  ///< the rank
    std::string RandName;
    int ItemRequired = 0;  ///< tokens

    static void Describe(ClassList<ConfigLazyEvent2ItemRequiredRecord>& it);
};

/// The ranks of a rank event.
class ConfigLazyEvent2ItemRequired : public KConfigDataTable<ConfigLazyEvent2ItemRequiredRecord> {
public:
    ConfigLazyEvent2ItemRequired();

    const Rows<ConfigLazyEvent2ItemRequiredRecord>& GetListRank() const { return records; }

    /// May be none.
    Row<ConfigLazyEvent2ItemRequiredRecord> GetRecordByIndex(std::uint16_t RandId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
