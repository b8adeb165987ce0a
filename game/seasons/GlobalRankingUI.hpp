#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/seasons/KRankingData.hpp"

namespace game {

/// The leaderboard of a season, with the reward of each rank. The replies of the season server fill it.
class GlobalRankingUI : public Component {
public:
    RegionMissionType regionMissionType = RegionMissionType::None;  ///< the season that it shows
    std::int64_t TotalUser = 100'000;                               ///< players in the season
    std::optional<KRankingData> RankingData_User;                   ///< the player's own entry
    std::vector<KRankingData> RankingData_Top;
    std::vector<KRankingData> RankingData_Group;  ///< the players around the player's own rank

    /// Builds the rows, unless they show the present data already.
    void Init() { PENDING("builds the rows of the leaderboard"); }
    /// The next `Init` builds the rows anew.
    void RequestReInit() {}

    static void Describe(ClassList<GlobalRankingUI>&) {}
};

}  // namespace game
