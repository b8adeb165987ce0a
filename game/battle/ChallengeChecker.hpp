#pragma once

#include <algorithm>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/battle/ChallengeType.hpp"
#include "game/battle/zombies/ZombieModel.hpp"

namespace game {

struct ConfigChallengeMissionRecord;

/// The terms on which the challenge mode is played.
struct ChallengeMode {
    static constexpr int TIME_BY_HOUR_TO_RECHARGE_1FREEPLAY = 8;
    static constexpr int PRICE_TO_BUY_3_PLAYABLE_TURN = 20;
};

/// The objective of one battle and how far it has come. As it is made, it only asks that the waves be cleared.
class ChallengeChecker {
public:
    ChallengeType challengeType = ChallengeType::ClearTheMap;
    ZombieModel killZombieType = ZombieModel::None;  ///< the kind that `KillZombieByType` counts
    float CountTarget = 0;                           ///< the kills or seconds that it asks for
    int npcid = 0;                                   ///< whom to protect, a row of `ConfigVictimOnMap`
    int KillZombieByType = 0;                        ///< kills of `killZombieType` so far
    int KillZombie = 0;                              ///< kills so far, where any kind counts
    ChallengeFailedCondtion failedCondition = ChallengeFailedCondtion::None;
    int failedParam = 0;                           ///< the escape that brings it to 0 loses the battle
    Row<ConfigChallengeMissionRecord> _challenge;  ///< none before `Init`

    /// Takes the row's targets and starts the clock. A PvP fight runs on real time, which no pause stops.
    void Init(Row<ConfigChallengeMissionRecord> row, bool isPvPFight);

    /// The seconds left. Setting them has no effect in a PvP fight.
    float SurviveTime() const;
    void SetSurviveTime(float seconds) { _SurviveTime = seconds; }

    /// Counts a kill, and answers whether the objective counts such kills.
    bool CountKill(ZombieModel kind);
    bool HasEnoughKills() const;

    bool IsLostByEscapes() const { return failedCondition == ChallengeFailedCondtion::ZombieEscape; }
    void CountEscape();
    int Escapes() const { return EscapesThatLose() - std::max(failedParam, 0); }
    int EscapesThatLose() const;
    bool HasTooManyEscapes() const { return IsLostByEscapes() && failedParam < 1; }

private:
    float _SurviveTime = 0;
    double timeStarted = 0;  ///< real time
    bool isPvP = false;
};

}  // namespace game
