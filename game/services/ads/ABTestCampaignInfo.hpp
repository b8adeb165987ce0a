#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "game/profile/DataInfo.hpp"

namespace game {

/// One A/B test.
struct ABTestCampaignInfo {
    /// The variant of a player who takes no part.
    static constexpr std::string_view OutsideTheTest = "no_ab_test";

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

    /// A variant comes from outside and becomes part of file names: it is short, of letters, digits and "_".
    static bool IsVariant(std::string_view text) {
        constexpr std::size_t Longest = 32;
        const auto isAllowed = [](char sign) {
            return (sign >= 'a' && sign <= 'z') || (sign >= 'A' && sign <= 'Z') || (sign >= '0' && sign <= '9') ||
                   sign == '_';
        };
        return !text.empty() && text.size() <= Longest && std::ranges::all_of(text, isAllowed);
    }
};

}  // namespace game
