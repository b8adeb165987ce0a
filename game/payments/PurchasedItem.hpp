#pragma once

#include <string>

namespace game {

/// One product that the store has sold.
struct PurchasedItem {
    std::string Id;       ///< the store's id of the product
    std::string receipt;  ///< never logged
};

/// A payment that still waits for the game server's word. It is stored as JSON under "paymentData".
struct PaymentData {
    PurchasedItem purchasedItem;
    std::string sectionID;
    std::string payload;
    bool isNeedServerRetry = false;
};

}  // namespace game
