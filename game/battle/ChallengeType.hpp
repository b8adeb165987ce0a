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

}  // namespace game
