#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

int ZSystem::payMoney() const { return userData->payMoney; }

void ZSystem::SetPayMoney(int value) {
    userData->payMoney = value;
    PaymoneyChange.Raise();
}

int ZSystem::gameMoney() const { return userData->gameMoney; }

void ZSystem::SetGameMoney(int value) {
    if (value >= 0) userData->gameMoney = value;
    GamemoneyChange.Raise();
}

int ZSystem::pvpMedal() const { return userData->pvpMedal; }

void ZSystem::SetPvpMedal(int value) {
    userData->pvpMedal = value;
    PvPMedalChange.Raise();
}

int ZSystem::grenadesCount() const { return userData->grenadesCount; }

void ZSystem::SetGrenadesCount(int value) {
    userData->grenadesCount = value;
    GrenadesCountChange.Raise();
}

int ZSystem::aidKitCount() const { return userData->aidKitCount; }

void ZSystem::SetAidKitCount(int value) {
    userData->aidKitCount = value;
    AidKitCountChange.Raise();
}

int ZSystem::currSkull() const { return userData->currSkull; }

void ZSystem::SetCurrSkull(int value) {
    userData->currSkull = value;
    CurrSkullChange.Raise();
}

bool ZSystem::AddPayMoney(int /*value*/) {
    PENDING("adds or spends gold, or opens the not-enough dialog");
    return false;
}

bool ZSystem::AddGameMoney(int /*value*/, int /*openNotEnoughPopupFrom*/) {
    PENDING("adds or spends cash, or opens the not-enough dialog");
    return false;
}

}  // namespace game
