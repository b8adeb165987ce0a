#pragma once

#include <optional>

#include "engine/core/Row.hpp"
#include "game/offers/guns/SaleOffGunType.hpp"
#include "game/shop/guns/ShopRules.hpp"

namespace game {

struct KLootBox;

/// What is sold and for how much. The price that is shown is the one that is charged.
struct OneTimeOffer {
    Row<ItemConfig> gun;  ///< either this
    Row<KLootBox> box;    ///< or this
    GunPrice price;
    int fullPrice = 0;
    int percentOff = 0;

    // Each is none when its record or its row is missing, when there is no price, or when the player has the gun.

    static std::optional<OneTimeOffer> AfterMission();
    /// The largest discount, from 80% down to 10%, whose price is not below the player's gold.
    static std::optional<OneTimeOffer> AfterTrial(int gunId);
    static std::optional<OneTimeOffer> ForWorldOps();
    static std::optional<OneTimeOffer> OfBox(int percentOff);

    /// Whether the record of that kind of offer is still there; and clearing it, so that it is shown only once.
    static bool IsPending(SaleOffGunType kind);
    static void Clear(SaleOffGunType kind);
};

}  // namespace game
