/*
 * Matches a price's currency with the player's purse, to test whether it covers the price or to
 * take the price out as a negative amount. Both medal currencies share one purse, and other
 * currencies give false.
 */
#include "game/hub/ZSystem.hpp"

namespace game {

bool ZSystem::CanPay(PriceType currency, int price) const {
    using enum PriceType;
    switch (currency) {
    case PriceTypePay: return payMoney() >= price;
    case PriceTypeGame: return gameMoney() >= price;
    case PriceTypeMedal:
    case PricePVPMedal: return pvpMedal() >= price;
    default: return false;
    }
}

bool ZSystem::Pay(PriceType currency, int price) {
    using enum PriceType;
    switch (currency) {
    case PriceTypePay: return AddPayMoney(-price);
    case PriceTypeGame: return AddGameMoney(-price);
    case PriceTypeMedal:
    case PricePVPMedal: return AddPvPMedal(-price);
    default: return false;
    }
}

}  // namespace game
