#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigGlobalRankingRewardRecord {
    std::string Rank;       ///< one rank "2", a range of ranks "3|10", or shares of the field below those, "0.1|0.5"
    std::string ItemType1;  ///< "GOLD", "CASH", "MEDAL", "GRENADE" or "AIDKIT"
    int ItemQty1 = 0;
    std::string ItemType2;
    int ItemQty2 = 0;
    std::string gunPicName;  ///< a gun that comes with it

    /// "2", "#3 - #10" or "10% - 50%"; empty for anything else.
    std::string RankToDisplay() const;

    static void Describe(ClassList<ConfigGlobalRankingRewardRecord>& it);
};

/// The rewards for the final ranking of one season.
class ConfigGlobalRankingReward : public KConfigDataTable<ConfigGlobalRankingRewardRecord> {
public:
    ConfigGlobalRankingReward();

    /// The first row that takes in this rank among `total` players, or none.
    Row<ConfigGlobalRankingRewardRecord> GetConfigByRank(std::int64_t rank, std::int64_t total) const;

    /// The rows for more than one rank, in table order.
    Rows<ConfigGlobalRankingRewardRecord> GetAllGroupRankConfigs() const;
};

}  // namespace game
