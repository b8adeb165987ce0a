#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigABTestVersionRecord {
    std::string CampaignName;
    int Version = 0;

    static void Describe(ClassList<ConfigABTestVersionRecord>& it);
};

/// The lowest version of each A/B campaign that this build takes part in.
class ConfigABTestVersion : public KConfigDataTable<ConfigABTestVersionRecord> {
public:
    ConfigABTestVersion();

    /// 0 for a campaign without a row, so that every version of it counts.
    int GetConfigABTestVersion(std::string_view campaignName) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
