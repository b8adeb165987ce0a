#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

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
    /// From one rank to another, or from one share of the field to another.
    struct Range {
        float low = 0;
        float high = 0;

        bool IsOfRanks() const { return low >= 1; }
        bool Holds(float value) const { return low <= value && value <= high; }
    };

    ConfigGlobalRankingReward();

    /// The first row that takes in this rank among `total` players, or none. Nobody stands below rank 1.
    Row<ConfigGlobalRankingRewardRecord> GetConfigByRank(std::int64_t rank, std::int64_t total) const;

    /// The rows for more than one rank, in table order.
    Rows<ConfigGlobalRankingRewardRecord> GetAllGroupRankConfigs() const;

private:
    /// What a row's `Rank` says.
    struct Places {
        std::int64_t rank = 0;       ///< the only one; 0 when the row is for several, or for none
        std::optional<Range> range;  ///< of several
    };

    void OnDataLoaded() override;

    std::vector<Places> placesOf;  ///< of each record: a list of hundreds of players asks for each of them
};

}  // namespace game
