#pragma once

#include <string>
#include <string_view>

#include "game/payments/PriceType.hpp"

namespace game {

/// A one-time offer of a gun at a discount. Rates are in percent.
struct RecommendGunInfo {
    std::string id;  ///< its key in `UserData::recommendGunStatus`
    int gunId = 0;
    PriceType priceType{};  ///< anything but gold and cash means that there is no price
    float offerRate1 = 0;   ///< the first discount that may be offered
    float offerRate2 = 0;   ///< the second
    float offerRate = 0;    ///< the one chosen for this showing, 0 for no offer; not saved
    int offerPrice = 0;     ///< the price at `offerRate`; not saved

    /// The saved text. One that does not have exactly five pieces gives an empty record.
    std::string ToStringData() const;
    static RecommendGunInfo FromStringData(std::string_view text);

    bool operator==(const RecommendGunInfo&) const = default;
};

}  // namespace game
