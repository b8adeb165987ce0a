#pragma once

#include <string>

#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"

/// The ids under which the bank sells for gold or cash.
namespace game::ShopItems {

constexpr int None = 0;
constexpr int FirstBoost = 10, EndOfBoosts = FirstBoost + static_cast<int>(BoostItems::Count);
constexpr int Grenades = 20;
constexpr int AidKits = 21;

/// `None` for a value that is no boost.
constexpr int Of(BoostItems boost) {
    return boost > BoostItems::None && boost < BoostItems::Count ? FirstBoost + static_cast<int>(boost) : None;
}

/// `BoostItems::None` for an item that is no boost. A pack that sells an item for gold has minus its id as
/// `purchaseId`.
constexpr BoostItems BoostOf(int id) {
    return id >= FirstBoost && id < EndOfBoosts ? BoostItems{id - FirstBoost} : BoostItems::None;
}

/// How cards show a price in gold or cash: "2,000", or "2.5" if the table has a fraction.
std::string PriceText(float price);

}  // namespace game::ShopItems

/// The one sale of a boost that the bank knows.
namespace game::NoReloadSale {

constexpr int Price = 1400;  ///< gold

bool IsOn();
/// Below 0 once its time is over.
int SecondsLeft();
void End();

}  // namespace game::NoReloadSale
