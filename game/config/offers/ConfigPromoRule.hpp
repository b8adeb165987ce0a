#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigPromoRuleRecord {
    std::uint8_t promoID = 0;          ///< the id of a starter offer
    std::string gunPicMin, gunPicMax;  ///< bounds of the player's strongest gun: picture names joined by ";"
    int rankMin = 0, rankMax = 0;      ///< bounds of the player's level
    int nextID_Bought = 0,
        nextID_Ignored = 0;  ///< the offer that follows; -1 in the first row = choose by gun and level

    static void Describe(ClassList<ConfigPromoRuleRecord>& it);
};

/// Which starter offer follows which. It is read in table order.
class ConfigPromoRule : public KConfigDataTable<ConfigPromoRuleRecord> {
public:
    ConfigPromoRule();

    /// The first rule of that offer, or none.
    Row<ConfigPromoRuleRecord> GetConfigByPromoID(std::uint8_t promoID) const;
};

}  // namespace game
