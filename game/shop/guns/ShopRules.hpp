#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "game/Game.hpp"
#include "game/missions/BattleRequirement.hpp"
#include "game/payments/PriceType.hpp"
#include "game/shop/guns/GunPartType.hpp"

namespace game {

struct ItemConfig;

// What the shop's screens ask about a gun, and what they do with the player's money.

/// What a mission asks of the gun on show; none when no mission led into the shop.
using Requirements = std::optional<std::vector<BattleRequirement>>;

struct GunPrice {
    PriceType currency = PriceType::PriceTypePay;
    int amount = 0;

    /// From a table's columns: every type but that of cash is gold.
    static GunPrice Of(int priceType, int amount);
    bool IsCash() const { return currency == PriceType::PriceTypeGame; }
};

/// Whether the balance covers the price; if not, the not-enough dialog opens. Nothing is charged.
bool CheckAffordable(GunPrice price);

/// The price in the gun's own region. The first rifle costs no more than the player has: missions ask for one.
GunPrice ShopPriceOf(const ItemConfig& gun);

/// The price that unlocks the gun in any region; it is lower during the gun's sale.
GunPrice UnlockPriceOf(const ItemConfig& gun);

/// "25%", rounded down; empty when there is no full price to compare with.
std::string DiscountText(float fullPrice, float salePrice);

/// Whether only pieces from the crossbow event make this gun.
bool IsCraftedOnly(const ItemConfig& gun);

/// The pieces of a gun itself, not of its skins.
struct GunPieces {
    int held = 0;
    int perLevel = 0;  ///< what a level of a part costs; 0 for a gun whose parts are sold for money

    static GunPieces Of(int gunId);
    static void Take(int gunId, int amount);
};

bool IsOfLaterRegion(const ItemConfig& gun);

/// The gun's name in the skin that it wears; "?" when that text is missing.
std::string ShownNameOf(int gunId);

/// The level that a part has reached, held to those that the table knows; 0 for a gun that is not owned.
int PartLevelOf(int gunId, GunPartType part);

/// The delivery of a part's next level.
struct Delivery {
    enum class State { None, Running, Arrived };

    State state = State::None;
    std::int64_t end = 0;  ///< while it runs: steps of a UTC `Date`

    static Delivery Of(int gunId, GunPartType part);
};

/// Of the gun's parts that wait to be collected, the one ordered last; `Total` for none.
GunPartType ArrivedPartOf(int gunId);

}  // namespace game
