#pragma once

#include "game/Game.hpp"
#include "game/seasons/PvPBot.hpp"
#include "game/seasons/SeasonStatus.hpp"
#include "game/seasons/tiers/PersonalTier.hpp"

namespace game {

/// The season of PvP that the server runs.
class PvPManager {
public:
    static inline Static<int> curPvPId{[] { return -1; }};  ///< -1 until the server has named one
    static inline Static<SeasonStatus> status;

    /// Below 0 once the season is over.
    static std::int64_t RemainingTimeInSeconds() {
        PENDING("counts down from what the server told");
        return 0;
    }

    PersonalTierRanking tierRanking;  ///< `TierLadder` makes and climbs it
    int curPvPScore = 0;              ///< the player's, as last told by the server
    int GetCurPvPScore() const { return curPvPScore; }

    void Init() { PENDING("sets up PvP"); }

    /// The opponents of the next fight.
    int GetBotSize() const {
        PENDING("counts the bots of the next fight");
        return 0;
    }
    PvPBot GetBot(int /*index*/) const {
        PENDING("gives a bot of the next fight");
        return {};
    }
};

}  // namespace game
