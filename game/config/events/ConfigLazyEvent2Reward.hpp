#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLazyEvent2RewardsRecord {
    std::uint16_t Id = 0;
    std::uint16_t RankId = 0;
    std::uint16_t RewardId = 0;  ///< a `LazyEventRewardEnum`
    int Number = 0;              ///< the amount

    static void Describe(ClassList<ConfigLazyEvent2RewardsRecord>& it);
};

/// The rewards for the ranks of a rank event.
class ConfigLazyEvent2Reward : public KConfigDataTable<ConfigLazyEvent2RewardsRecord> {
public:
    ConfigLazyEvent2Reward();

    /// In table order.
    Rows<ConfigLazyEvent2RewardsRecord> GetRecordByRank(std::uint16_t RandId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
