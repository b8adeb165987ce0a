#pragma once

#include <string>

namespace game {

/// A store product that an event sells.
struct EventBundleIAPInfo {
    int index = 0;           ///< the place that it takes among the store's products
    std::string iap;         ///< the store's id
    float price = 0;         ///< US dollars
    std::string rewardType;  ///< what it gives; "game/payments/PaymentController_Crediting.cpp" lists the words
    int rewardValue = 0;     ///< how much
};

/// A store product that an event adds for one of the permanent packs, whose `purchaseId` is `index`.
struct EventBundleIAPInfoLite {
    int index = 0;
    std::string iap;
};

}  // namespace game
