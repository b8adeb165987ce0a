#include "game/hub/ZSystem.hpp"

namespace game {

void ZSystem::UpdateRealTimeToRefreshRewardsEndless(Date /*realDateTime*/, bool /*applyWithCheat*/) {
    PENDING("sets the next reset of the wave bonuses");
}

}  // namespace game
