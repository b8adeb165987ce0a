#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

void ZSystem::ChallengeModeActiveHandler() { PENDING("grants the free plays"); }

void ZSystem::ResetTimeChallengeForLogger() { playedChallengeModeCounterPerday = boughtChallengeTurnCounterPerday = 0; }

}  // namespace game
