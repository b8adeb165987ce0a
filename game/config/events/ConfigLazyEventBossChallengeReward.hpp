#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLazyEventBossChallengeRewardRecord {
    std::uint16_t RankId = 0;    ///< from 1, without gaps
    int Score = 0;               ///< that reaches the rank
    std::uint16_t RewardId = 0;  ///< a `LazyEventRewardEnum`
    int Number = 0;              ///< the amount

    static void Describe(ClassList<ConfigLazyEventBossChallengeRewardRecord>& it);
};

/// The ranks of the boss challenge, with their rewards.
class ConfigLazyEventBossChallengeReward : public KConfigDataTable<ConfigLazyEventBossChallengeRewardRecord> {
public:
    ConfigLazyEventBossChallengeReward();

    /// May be none.
    Row<ConfigLazyEventBossChallengeRewardRecord> GetConfigById(std::uint16_t rankid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
