#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One pack of an offer, and its card. Places are in the card's units, colours hexadecimal; an empty colour or size
/// leaves the card's own.
struct RecommendPackRecord {
    std::uint8_t index = 0;      ///< the `packID` of its items
    std::uint8_t promoType = 0;  ///< the `id` of its offer
    float posX = 0, posY = 0;
    int sizeX = 0, sizeY = 0;
    std::int16_t purchaseId = 0;  ///< index of its store product
    std::string name;
    int balanceUserType = 0;
    float price = 0;  ///< US dollars, shown while the store gives no local price

    // The former price, struck through (empty = none), and the arrow beside it.
    std::string fakePrice;
    float fPosX = 0, fPosY = 0;
    std::string fColor;
    int fSize = 0;
    bool hasArrow = false;
    float aPosX = 0, aPosY = 0, aScale = 0;

    std::string label1;
    std::string dim1;  ///< "width:height"
    float posX1 = 0, posY1 = 0;
    std::string color1;
    int size1 = 0;
    std::string label2;
    std::string dim2;
    float posX2 = 0, posY2 = 0;
    std::string color2;
    int size2 = 0;

    bool hasOffer = false;  ///< shows the bonus ribbon, if that has a text
    std::string offerStr;
    int buyTimes = 0;   ///< 1 or more: the profile records that it was bought or dismissed; else it can be bought again
    std::string bgExt;  ///< variant of the background; those that begin with "bg1" are narrow
    bool highlightText = false;
    bool highlightItem = false;
    float highlightItemX = 0, highlightItemY = 0;
    bool hasBandroll = false;  ///< shows the band, if that has a text
    std::string bandrollText;
    bool highlightItem2 = false;
    float highlightItem2X = 0, highlightItem2Y = 0;
    std::string nameColor;
    float priceX = 0, priceY = 0;
    std::string priceColor;
    int priceSize = 0;
    std::string timerColor;
    float timerX = 0, timerY = 0;
    int timerSize = 0;

    /// A copy that may be changed without touching the table.
    RecommendPackRecord Clone() const { return *this; }

    static void Describe(ClassList<RecommendPackRecord>& it);
};

}  // namespace game
