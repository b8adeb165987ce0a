#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigGeneralEventRecord {
    std::string EventId;
    int StepToGetGun = 0;
    int GunId = 0;

    static void Describe(ClassList<ConfigGeneralEventRecord>& it);
};

/// The gun that an event gives at one of its steps.
class ConfigGeneralEvent : public KConfigDataTable<ConfigGeneralEventRecord> {
public:
    ConfigGeneralEvent();

    /// May be none.
    Row<ConfigGeneralEventRecord> GetConfigGeneralEventRecord(std::string_view eventId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
