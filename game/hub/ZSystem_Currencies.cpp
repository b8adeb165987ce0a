#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

int ZSystem::payMoney() const { return userData->payMoney; }

int ZSystem::gameMoney() const { return userData->gameMoney; }

bool ZSystem::AddPayMoney(int /*value*/) {
    PENDING("adds or spends gold, or opens the not-enough dialog");
    return false;
}

bool ZSystem::AddGameMoney(int /*value*/, int /*openNotEnoughPopupFrom*/) {
    PENDING("adds or spends cash, or opens the not-enough dialog");
    return false;
}

}  // namespace game
