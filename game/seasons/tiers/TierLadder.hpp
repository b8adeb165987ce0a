#pragma once

#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/seasons/tiers/PersonalTier.hpp"

namespace game {

/// The player's climb on the personal ladder of World Ops or PvP. Positions count from 1, the best tier; the climb
/// begins at the last one. Cheap to make; it holds nothing itself.
class TierLadder {
public:
    explicit TierLadder(RegionMissionType season) : season(season) {}

    /// Makes the ladder from the running season's table. For the season's manager, once that season is known.
    void Build() const;
    /// Back to the lowest tier, for another season.
    void Restart() const;

    RegionMissionType Season() const { return season; }
    const PersonalTierRanking& Ranking() const;
    int Score() const;
    bool IsFinished() const;

    /// Of the tier worked toward; 0 on an empty ladder. A place that the ladder does not have is corrected.
    int Position() const;
    /// Null on an empty ladder.
    const PersonalTier* NextTier() const;
    /// The score of the tier claimed last; 0 on the lowest.
    int LowerScore() const;

    bool CanClaim() const;
    /// Grants the tier worked toward, climbs on and saves. False, and nothing happens, when it is not due.
    bool Claim() const;

private:
    RegionMissionType season;
};

}  // namespace game
