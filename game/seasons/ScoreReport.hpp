#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/profile/FBEncode.hpp"

namespace game {

/// What the season's server has still to hear of the last battle. It outlasts the program: only the server's own answer
/// settles it. The server takes one score for each battle, so a report that is sent again counts nothing twice.
class ScoreReport {
public:
    explicit ScoreReport(RegionMissionType season);

    /// Takes the place of an earlier one. The caller saves it together with what the battle pays.
    void Keep(const FBEncode& request, std::string_view seasonCode);
    /// The request to send. None when there is no report, or only one of another season, which is dropped; nor while
    /// the running season is unknown.
    std::optional<FBEncode> DueIn(std::string_view seasonCode);
    void Settle();

private:
    std::string requestKey, seasonKey;
};

}  // namespace game
