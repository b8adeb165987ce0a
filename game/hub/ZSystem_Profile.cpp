#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

int ZSystem::moneyGameRewardLimit() const { return userData->moneyGameRewardLimit; }

void ZSystem::SetMoneyGameRewardLimit(int value) { userData->moneyGameRewardLimit = value; }

}  // namespace game
