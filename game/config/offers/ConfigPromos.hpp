#pragma once

#include <cstdint>
#include <string>

#include "game/config/offers/OfferTable.hpp"

namespace game {

/// Reads like a `RecommendRecord` without repeats.
struct PromosRecord_ {
    int id = 0, curUserType = 0;
    std::string name;
    std::string title1;
    float posX1 = 0, posY1 = 0;
    std::string color1;
    int size1 = 0;
    std::string title2;
    float posX2 = 0, posY2 = 0;
    std::string color2;
    int size2 = 0;
    std::string title3;
    float posX3 = 0, posY3 = 0;
    std::string color3;
    int size3 = 0;
    std::string title4;
    float posX4 = 0, posY4 = 0;
    std::string color4;
    int size4 = 0;
    int nextPromo = 0, userType1 = 0, userType2 = 0;
    std::int64_t lifeTime = 0, alertTime = 0, delayTime = 0;

    static void Describe(ClassList<PromosRecord_>& it);
};

/// Offers in the earlier format.
class ConfigPromos : public OfferTable<PromosRecord_> {
public:
    ConfigPromos();
};

}  // namespace game
