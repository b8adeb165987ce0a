#include "game/hub/ZSystem.hpp"

namespace game {

void ZSystem::SaveLocalSignalRequestUpdateGame(int /*versionNewest*/, int /*action*/) {
    PENDING("remembers the newer build");
}

void ZSystem::SetAndCheckUpdateNewVerion(bool /*isforceupdate*/) { PENDING("asks the player to update"); }

}  // namespace game
