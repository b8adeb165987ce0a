#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigEventGunTrialRewardsRecord {
    std::uint16_t Id = 0;
    std::uint16_t RankId = 0;
    std::uint16_t RewardId = 0;  ///< an `EventGunTrialRewardEnum`
    int Number = 0;              ///< the amount
    std::uint16_t percent = 0;   ///< those of one rank must add up to 100

    static void Describe(ClassList<ConfigEventGunTrialRewardsRecord>& it);
};

/// The rewards for the ranks of the crossbow event.
class ConfigEventGunTrialReward : public KConfigDataTable<ConfigEventGunTrialRewardsRecord> {
public:
    ConfigEventGunTrialReward();

    /// In table order.
    Rows<ConfigEventGunTrialRewardsRecord> GetRecordByRank(std::uint16_t RandId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
