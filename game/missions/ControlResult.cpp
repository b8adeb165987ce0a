#include "game/missions/ControlResult.hpp"

namespace game {

void ControlResult::ResetScore() {
    PENDING("empties the counts of destroyed crossbow targets");
    for (Static<int>* counter : {&zombieKilled, &headShots, &comboKillBonus, &headShotContinuously, &gunpiece,
                                 &bonusZombieKilledByMod, &bonusHeadShotsByMod})
        **counter = 0;
}

}  // namespace game
