#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/services/analytics/DNAPackageReward.hpp"

namespace game {

// Analytics get the names of these.
enum class DNATransactionType { PURCHASE, SALE, TRADE };
enum class DNATransactionServer { NONE, AMAZON, APPLE, GOOGLE, VALVE };
/// The screen on which a store purchase began.
enum class DNAUILocation { NONE, WORLDMAP, SHOP_WEAPON, STORE_ITEMS, SETTING, LEADERBOARD };

/// What the player gave and got, for real money or in the game. An event goes without the texts that are none.
struct DNATransaction {
    int userLevel = 0;
    std::string productID;
    std::optional<std::string> transactionID;
    std::string transactionName;
    std::optional<std::string> transactionReceipt;  ///< of the store; never logged, and neither is its signature
    std::optional<std::string> transactionReceiptSignature;
    DNATransactionServer transactionServer = DNATransactionServer::NONE;
    DNATransactionType transactionType = DNATransactionType::TRADE;
    std::vector<DNAPackageReward> productsReceived;
    std::vector<DNAPackageReward> productsSpent;
    int requestValidatePurchase = 0;  ///< 1 has the service check it with the store
    std::string transactionNote;      ///< may be empty
    std::string achievementId;
    std::string achievementType;
};

/// A store purchase between the store's report and the end of its crediting.
struct DNATransactionPurcahseInfos {
    std::string userId;
    std::string token;
    std::optional<std::string> signature;  ///< none on iOS
    std::string receipt;
    std::string productId;
    std::string transactionId;
};

}  // namespace game
