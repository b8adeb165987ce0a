#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigConvertEventLootBoxRecord {
    int EventBoxId = 0;
    int TargetBoxId = 0;

    static void Describe(ClassList<ConfigConvertEventLootBoxRecord>& it);
};

/// The normal box that takes the place of an event's box once the event is over.
class ConfigConvertEventLootBox : public KConfigDataTable<ConfigConvertEventLootBoxRecord> {
public:
    ConfigConvertEventLootBox();

    /// May be none.
    Row<ConfigConvertEventLootBoxRecord> GetConfigByEventBoxId(int eventboxid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
