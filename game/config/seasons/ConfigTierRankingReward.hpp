#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct TierRankingRewardRecord {
    int Tier = 0;
    int DNA = 0;         ///< the points that reach it
    std::string Reward;  ///< "name:amount", joined by bars

    static void Describe(ClassList<TierRankingRewardRecord>& it);
};

/// The rewards for the player's own points in one season.
class ConfigTierRankingReward : public KConfigDataTable<TierRankingRewardRecord> {
public:
    ConfigTierRankingReward();

    /// May be none.
    Row<TierRankingRewardRecord> GetConfigById(int tier) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
