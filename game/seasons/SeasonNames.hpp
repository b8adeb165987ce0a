#pragma once

#include <string_view>

#include "game/map/region/RegionMissionType.hpp"
#include "game/ui/POPUP_NAME.hpp"

namespace game {

/// What the two seasons call the things that both have.
struct SeasonNames {
    std::string_view name;
    POPUP_NAME endNotice, statusCheck, reward;  ///< in the popup queue
    int endText;
    std::string_view rewardTitle;
    int introTitle, introLine;
    std::string_view introducedKey;  ///< the preference that holds the code of the season introduced last

    /// Those of `WorldOps` or of `PvP`.
    static const SeasonNames& Of(RegionMissionType type);
};

}  // namespace game
