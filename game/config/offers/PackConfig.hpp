#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"
#include "game/payments/ePaymentStore.hpp"

namespace game {

/// Bought cash grows with the campaign, by the `cashScale` of the active region.
int CashForActiveRegion(int amount);

/// One pack of the bank: gold, cash or items, for real money or for the game's own.
struct PackConfig {
    // Values of `paymentType`.
    static constexpr int LimitedPack = 1;
    static constexpr int DailyPack = 2;

    int index = 0;                 ///< from 1, without gaps
    int _value = 0;                ///< the amount; read `value`
    int oldValue = 0;              ///< the former amount, struck through
    std::string fakePrice;         ///< the former price; may be empty
    int typeA = 0;                 ///< what it gives: 1 gold, 2 cash, else the id of an item or boost
    float Price = 0;               ///< US dollars, or an amount of `priceType`
    float newPrice = 0;            ///< the price for newer profiles
    int priceType = 0;             ///< 0 = sold by the store, else a `PriceType`
    std::int16_t paymentType = 0;  ///< 1: sold out after `paymentParam` purchases; 2: pays daily for that many days
    int paymentParam = 0;
    std::int16_t paymentIdx = 0;  ///< index of its store product
    std::int16_t bonus = 0;       ///< percent
    std::string bonusText;        ///< shown when `bonus` is 0
    std::string icon;
    int tagIndex = 0;  ///< where the bank puts its card
    int idText = 0;    ///< text id of its name

    // Amount, price, new price and bonus on the other stores.
    int _iOSValue = 0;
    float iOSPrice = 0, iOSNewPrice = 0;
    std::int16_t iOSBonus = 0;
    int wp8Value = 0;
    float wp8Price = 0, wp8NewPrice = 0;
    std::int16_t wp8Bonus = 0;
    std::string nIAID;  ///< its product id on `NaverStore` and `TStore`
    int nIAValue = 0, nIAPrice = 0, nIANewPrice = 0;
    std::int16_t nIABonus = 0;

    /// The amounts that the player gets: cash is scaled for the active region.
    int value() const;
    int iOSValue() const;

    /// `NaverStore` and `TStore` get `value` here, not `nIAValue`.
    int getValueWithStore(ePaymentStore store) const;

    static void Describe(ClassList<PackConfig>& it);
};

}  // namespace game
