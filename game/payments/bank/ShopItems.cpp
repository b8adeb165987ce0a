#include "game/payments/bank/ShopItems.hpp"

#include "engine/core/Numbers.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game::NoReloadSale {

bool IsOn() { return BoostItems{ZSystem::instance()->idBoostSale()} == BoostItems::NeverReload; }

int SecondsLeft() {
    const int end = Saturated<int>(ZSystem::instance()->userData->timeSaleBoostEnd);
    return Saturated<int>(end - ZUtil::GetNumberOfSecondsFromMilestone());
}

void End() { ZSystem::instance()->SetIdBoostSale(static_cast<int>(BoostItems::None)); }

}  // namespace game::NoReloadSale
