#pragma once

namespace game {

/// The objectives of a battle.
enum class ChallengeType {
    ClearTheMap = 1,
    Survive,
    KillZombieByType,
    KillAnyZombie,
    FindAndKill,
    Protect,
    KillZombieAsMostAsPossible,
};

/// How an objective can be failed. No rule acts on `TimeExpired`.
enum class ChallengeFailedCondtion { None, ZombieEscape, TimeExpired };

}  // namespace game
