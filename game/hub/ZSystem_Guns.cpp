#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

bool ZSystem::CheckHaveGun(int idGun) const { return userData->inventory.Has(idGun); }

int ZSystem::idGunSale() const { return userData->idGunSale; }

void ZSystem::SetIdGunSale(int id) {
    userData->idGunSale = id;
    idGunSaleChange.Raise();
}

int ZSystem::idBoostSale() const { return userData->idBoostSale; }

void ZSystem::SetIdBoostSale(int id) {
    userData->idBoostSale = id;
    idBoostSaleChange.Raise();
}

}  // namespace game
