#pragma once

#include <cstdint>
#include <string>

#include "game/config/offers/PackTable.hpp"

namespace game {

/// Its columns mean what they do in a `RecommendPackRecord`.
struct PromoPackRecord_ {
    std::uint8_t index = 0, promoType = 0;
    float posX = 0, posY = 0;
    int sizeX = 0, sizeY = 0;
    std::uint8_t purchaseId = 0;
    std::string name;
    int balanceUserType = 0;
    float price = 0;
    std::string fakePrice;
    float fPosX = 0, fPosY = 0;
    std::string fColor;
    int fSize = 0;
    bool hasArrow = false;
    float aPosX = 0, aPosY = 0, aScale = 0;
    std::string label1;
    float posX1 = 0, posY1 = 0;
    std::string color1;
    int size1 = 0;
    std::string label2;
    float posX2 = 0, posY2 = 0;
    std::string color2;
    int size2 = 0;

    static void Describe(ClassList<PromoPackRecord_>& it);
};

/// Packs in the earlier format.
class ConfigPromoPack : public PackTable<PromoPackRecord_> {
public:
    ConfigPromoPack();

    /// Of offer 0, Japan and Korea get all packs but pack 0, and the other countries only that one.
    Rows<PromoPackRecord_> GetListConfigByType(int type) const;
};

}  // namespace game
