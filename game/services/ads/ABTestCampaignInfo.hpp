#pragma once

#include <string>
#include <vector>

#include "game/profile/DataInfo.hpp"

namespace game {

/// One A/B test.
struct ABTestCampaignInfo {
    std::string CampaignName;   ///< its key in `UserData::abTestingInfo`, and part of its files' names
    std::string DecisionPoint;  ///< what the analytics service is asked for the player's variant
    std::string Parameter;      ///< the member of the reply that holds the variant
    std::vector<DataInfo> DataInfos;
    int Version = 1;

    /// The files of the tables that it varies, without folder.
    std::vector<std::string> GetConfigList() const {
        std::vector<std::string> names;
        for (const DataInfo& data : DataInfos)
            if (data.Type == DataType::CONFIG) names.push_back(data.Name);
        return names;
    }
};

}  // namespace game
