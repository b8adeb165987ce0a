#include "game/battle/ChallengeChecker.hpp"

#include "engine/core/Clock.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"

namespace game {

void ChallengeChecker::Init(Row<ConfigChallengeMissionRecord> row, bool isPvPFight) {
    _challenge = row;
    isPvP = isPvPFight;
    timeStarted = Clock::RealTime();
    challengeType = static_cast<ChallengeType>(row->challengetype);
    CountTarget = static_cast<float>(row->count);
    _SurviveTime = CountTarget;
    killZombieType = static_cast<ZombieModel>(row->zombie);
    npcid = row->npcid;
    failedCondition = static_cast<ChallengeFailedCondtion>(row->failedcondition);
    failedParam = row->failedconditionparam;
    KillZombieByType = 0;
    KillZombie = 0;
}

float ChallengeChecker::SurviveTime() const {
    if (!isPvP) return _SurviveTime;
    return CountTarget - static_cast<float>(Clock::RealTime() - timeStarted);
}

bool ChallengeChecker::CountKill(ZombieModel kind) {
    if (challengeType == ChallengeType::KillZombieByType && kind == killZombieType) {
        ++KillZombieByType;
        return true;
    }
    if (challengeType == ChallengeType::KillAnyZombie || challengeType == ChallengeType::FindAndKill) {
        ++KillZombie;
        return true;
    }
    return false;
}

bool ChallengeChecker::HasEnoughKills() const {
    const int kills = challengeType == ChallengeType::KillZombieByType ? KillZombieByType : KillZombie;
    return static_cast<float>(kills) >= CountTarget;
}

void ChallengeChecker::CountEscape() {
    if (IsLostByEscapes()) failedParam = Add(failedParam, -1);
}

int ChallengeChecker::EscapesThatLose() const { return _challenge->failedconditionparam; }

}  // namespace game
