#pragma once

#include <optional>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/seasons/KRankingData.hpp"

namespace game {

struct ConfigGlobalRankingRewardRecord;

/// What a row of the leaderboard shows: a player with the reward of that rank, or a band of ranks with theirs.
struct RankingLine {
    std::optional<KRankingData> rankingData;             ///< none for a band
    Row<ConfigGlobalRankingRewardRecord> rankingRecord;  ///< may be none for the player's own row
    bool showLine = true;                                ///< separates it from the row below
    bool showDisplayRank = false;                        ///< names the band in place of a rank
    bool hideScore = false;                              ///< unless it is the player's own
};

}  // namespace game
