#pragma once

namespace game {

/// The currency of a price.
enum class PriceType {
    Unknown = -1,
    PriceTypePay = 1,  ///< gold
    PriceTypeGame,     ///< cash
    PriceCanNotBuy,
    PriceTypeMedal,  ///< medals, as gun parts name them
    PricePVPMedal,   ///< medals, as the message box names them
};

}  // namespace game
