#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigPvPRankRewardRecord {
    int rank = 0;
    int exp = 0;
    int reward = 0;  ///< added to the battle's score

    static void Describe(ClassList<ConfigPvPRankRewardRecord>& it);
};

/// What each place in a PvP battle earns.
class ConfigPvPRankReward : public KConfigDataTable<ConfigPvPRankRewardRecord> {
public:
    ConfigPvPRankReward();

    /// May be none.
    Row<ConfigPvPRankRewardRecord> GetConfigByRank(int rank) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
