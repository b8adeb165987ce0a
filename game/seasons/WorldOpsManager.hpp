#pragma once

#include <optional>
#include <vector>

#include "game/Game.hpp"
#include "game/offers/RecommendGunInfo.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/WorldOpsDifficulty.hpp"
#include "game/seasons/tiers/PersonalTier.hpp"

namespace game {

/// The running season of World Ops: its difficulties, and the battles that are played for its score. `season()` holds
/// what the server has told of it.
class WorldOpsManager {
public:
    static Season& season() { return Season::Of(RegionMissionType::WorldOps); }

    std::vector<WorldOpsDifficulty> difficultys;
    int curDiffIndex = 0;              ///< the difficulty chosen
    int curMissionIndex = 0;           ///< its mission that is being played
    PersonalTierRanking tierRanking;   ///< `TierLadder` makes and climbs it
    int curWorldOpsScore = 0;          ///< the player's, as last told by the server
    int missionCounter = 0;            ///< battles begun in this run
    bool checkRecommendGunWO = false;  ///< since the last battle, a gun was recommended; and a box
    bool checkRecommendBoxWO = false;
    std::optional<RecommendGunInfo> recommendGunWOInfo;  ///< the pending offer of a gun for the next difficulty

    /// Builds the season's difficulties and ladder. Does nothing while no season runs.
    void Init();
    /// Those that a season's row lists and that have missions.
    static std::vector<WorldOpsDifficulty> DifficultiesOf(int worldOpsId);

    /// Of the chosen difficulty. Throws without one: a season that has none is never opened.
    const WorldOpsDifficulty& GetCurDifficutyConfig() const {
        return difficultys.at(static_cast<std::size_t>(curDiffIndex));
    }
    const std::string& GetCurDifficutyName() const { return GetCurDifficutyConfig().name; }
    int GetCurDamageRequired() const { return GetCurDifficutyConfig().damageRequired; }
    int GetCurMaxScore() const { return GetCurDifficutyConfig().maxScore; }
    int GetCurKillZombieScore() const { return GetCurDifficutyConfig().killZombieScore; }
    int GetCurHeadKillScore() const { return GetCurDifficutyConfig().headKillBonus; }
    int GetCurMultiKillScore() const { return GetCurDifficutyConfig().multiKillScore; }
    float GetCurBiasHealth() const;
    /// Seconds.
    int GetCurBattleTime() const;

    /// Draws a mission of the chosen difficulty and begins it. Its energy is spent already.
    void StartWorldOpsMission();

    /// Among all players of the season; 0 until the leaderboard was seen.
    static std::int64_t PlayersRank();

    int GetCurWorldOpsScore() const { return curWorldOpsScore; }
    void SetCurWorldScore(int score) { curWorldOpsScore = score; }
};

}  // namespace game
