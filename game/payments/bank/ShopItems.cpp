#include "game/payments/bank/ShopItems.hpp"

#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game::ShopItems {

std::string PriceText(float price) {
    const int whole = Whole(price);
    return static_cast<float>(whole) == price ? ZUtil::GetStringFormatNum(whole) : ToText(price);
}

}  // namespace game::ShopItems

namespace game::NoReloadSale {

bool IsOn() { return BoostItems{ZSystem::instance()->idBoostSale()} == BoostItems::NeverReload; }

int SecondsLeft() {
    const int end = Saturated<int>(Profile().timeSaleBoostEnd);
    return Saturated<int>(end - ZUtil::GetNumberOfSecondsFromMilestone());
}

void End() { ZSystem::instance()->SetIdBoostSale(static_cast<int>(BoostItems::None)); }

}  // namespace game::NoReloadSale
