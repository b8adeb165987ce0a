#include "game/hub/ZSystem.hpp"

namespace game {

bool ZSystem::isInPvpBattle() {
    PENDING("answers whether the region's mission is a PvP battle");
    return false;
}

void ZSystem::RestartGame(float) { PENDING("tears the game down and boots again"); }

void ZSystem::DoPreApplicationQuit() { PENDING("saves and quits"); }

}  // namespace game
