#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigEndlessRewardRecord {
    int Wave = 0;
    int FirstRewardGold = 0;  ///< paid in gold
    int RewardCash = 0;       ///< paid in cash

    static void Describe(ClassList<ConfigEndlessRewardRecord>& it);
};

/// What the waves of the endless mode pay.
class ConfigEndlessReward : public KConfigDataTable<ConfigEndlessRewardRecord> {
public:
    ConfigEndlessReward();

    Row<ConfigEndlessRewardRecord> GetConfigByWave(int wave) const;
    /// Gives the two amounts; waves past 45 pay as that one. False for a wave without a row, which leaves both as they
    /// are.
    bool GetRewardByWave(int wave, int& gold, int& cash) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
