#include "game/hub/ZSystem.hpp"

namespace game {

bool ZSystem::isInPvpBattle() {
    PENDING("answers whether the region's mission is a PvP battle");
    return false;
}

}  // namespace game
