#pragma once

#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace game {

class ConfigGlobalRankingReward;

/// What the ranks of a season earn, by the kind of season and its id. Empty for one that the tables do not have.
const ConfigGlobalRankingReward& RankingRewardsOf(RegionMissionType type, int seasonId);

}  // namespace game
