/*
 * Picks the reward table for a season id: PvP has its own set, and every other type, None
 * included, reads the general one.
 */
#include "game/seasons/ranking/SeasonRewards.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"

namespace game {

const ConfigGlobalRankingReward& RankingRewardsOf(RegionMissionType type, int seasonId) {
    ConfigManager& tables = *ConfigManager::instance();
    return type == RegionMissionType::PvP ? *tables.configGlobalRankingReward_PvP(seasonId)
                                          : *tables.configGlobalRankingReward(seasonId);
}

}  // namespace game
