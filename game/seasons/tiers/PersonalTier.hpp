#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/events/EventReward.hpp"

namespace game {

struct TierRankingRewardRecord;

/// A step of a season's personal ladder.
struct PersonalTier {
    int tier = 0;  ///< its number; 1 is the best
    int dna = 0;   ///< the season's score that reaches it
    std::vector<EventReward> rewards;

    /// Passes over rewards that are not written as "name:amount".
    void Init(const TierRankingRewardRecord& record);
    /// An unknown name is cash.
    static LazyEventRewardEnum ConvertRewardNameToType(std::string_view name);
};

/// A season's personal ladder, from the best tier down.
struct PersonalTierRanking {
    std::vector<PersonalTier> tiers;
    int edition = 0;  ///< another one each time it is made

    void Init(const std::vector<Row<TierRankingRewardRecord>>& records);
};

}  // namespace game
