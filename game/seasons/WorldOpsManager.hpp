#pragma once

#include <optional>

#include "game/Game.hpp"
#include "game/offers/RecommendGunInfo.hpp"
#include "game/seasons/SeasonStatus.hpp"
#include "game/seasons/tiers/PersonalTier.hpp"

namespace game {

/// The season of World Ops that the server runs.
class WorldOpsManager {
public:
    static inline Static<int> curWorldOpsId{[] { return -1; }};  ///< -1 until the server has named one
    static inline Static<SeasonStatus> status;

    std::optional<RecommendGunInfo> recommendGunWOInfo;  ///< the pending offer of a gun for the next difficulty

    /// Below 0 once the season is over.
    static std::int64_t RemainingTimeInSeconds() {
        PENDING("counts down from what the server told");
        return 0;
    }

    PersonalTierRanking tierRanking;  ///< `TierLadder` makes and climbs it
    int curWorldOpsScore = 0;         ///< the player's, as last told by the server
    int GetCurWorldOpsScore() const { return curWorldOpsScore; }

    void Init() { PENDING("sets up World Ops"); }

    /// The factor of the zombies' health at the chosen difficulty.
    float GetCurBiasHealth() const {
        PENDING("reads the chosen difficulty's health factor");
        return 1;
    }

    /// The points of a kill, and those that a head kill adds, at the chosen difficulty.
    int GetCurKillZombieScore() const {
        PENDING("reads the chosen difficulty's points for a kill");
        return 0;
    }
    int GetCurHeadKillScore() const {
        PENDING("reads the chosen difficulty's points for a head kill");
        return 0;
    }
    int GetCurMultiKillScore() const {
        PENDING("reads the chosen difficulty's points for a multi-kill");
        return 0;
    }

    /// The score that wins a battle, and the seconds that it lasts at most.
    int GetCurMaxScore() const {
        PENDING("reads the chosen difficulty's winning score");
        return 0;
    }
    int GetCurBattleTime() const {
        PENDING("reads the chosen mission's time");
        return 0;
    }
};

}  // namespace game
