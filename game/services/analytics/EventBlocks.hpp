#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "engine/core/Value.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/payments/PriceType.hpp"

// What events tell to more than one dashboard.

namespace game {

inline constexpr int NoGun = -1;

/// The gun that a slot holds, or `NoGun`.
int GunInSlot(const OrderedMap<int, int>& slots, int slot);
int GunInFirstSlot();

/// A gun's name and part levels, in which a gun that the player does not own has none. `NoGun`, and one without a row,
/// is "NONE". The parameters of a second gun end in "2".
ValueMap GunBlock(int gunId, std::string_view suffix = "");

/// The six levels of `GunBlock` alone, each the same.
ValueMap SameGunPartLevels(int level);

/// Which of these boosts are used in the battle: 1 or 0 for each.
ValueMap BoosterBlock(std::initializer_list<BoostItems> boosts);

std::string CurrentRegionName();

/// The name shown in the seasons, or "n/a".
std::string PlayersAlias();

/// The build's number as a text.
std::string ClientVersion();

/// How a bought gun was paid for, and where. Prices in real money come in cents.
struct GunSale {
    GunSale(float price, PriceType currency, std::string_view shop, bool isSaleOff);

    float price;
    std::string_view currency;
    std::string_view source;
};

}  // namespace game
