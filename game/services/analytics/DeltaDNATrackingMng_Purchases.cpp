#include <utility>

#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"
#include "engine/input/Device.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/Report.hpp"

namespace game {
namespace {

/// Parts of a receipt must all be there. An error never quotes them.
std::string TextIn(const Value& receipt, std::string_view name) {
    if (!receipt[name].Is<std::string>()) Fail("a store's receipt lacks {}", name);
    return receipt[name].As<std::string>();
}

Value ObjectIn(std::string_view json) { return ParseJson(json).value_or(Value()); }

/// On Android the receipt wraps a payload, which wraps what the store has signed.
DNATransactionPurcahseInfos AndroidPurchase(const Value& receipt) {
    const Value payload = ObjectIn(TextIn(receipt, "Payload"));
    const std::string purchase = TextIn(payload, "json");
    return {.userId = ZSystem::instance()->userData->ggid(),
            .token = TextIn(ObjectIn(purchase), "purchaseToken"),
            .signature = TextIn(payload, "signature"),
            .receipt = purchase,
            .productId = "",
            .transactionId = TextIn(receipt, "TransactionID")};
}

DNATransactionPurcahseInfos IosPurchase(const Value& receipt) {
    return {.userId = ZSystem::instance()->userData->ggid(),
            .token = "",
            .signature = std::nullopt,
            .receipt = TextIn(receipt, "Payload"),
            .productId = "",
            .transactionId = TextIn(receipt, "TransactionID")};
}

}  // namespace

// ---- Store purchases

void DeltaDNATrackingMng::Transaction_StartIAPMonitor(std::string_view pId, std::string_view pReceipt) {
    purchaseInfos->reset();
    const Platform platform = Device::Info().platform;
    if (platform == Platform::Desktop) return;
    Report([&] {
        const Value receipt = ObjectIn(pReceipt);
        *purchaseInfos = platform == Platform::Android ? AndroidPurchase(receipt) : IosPurchase(receipt);
        (*purchaseInfos)->productId = pId;
    });
}

void DeltaDNATrackingMng::Transaction_EndIAPMonitor(const Products& productsReceived, const Products& productsSpent) {
    const std::optional<DNATransactionPurcahseInfos> bought = std::exchange(*purchaseInfos, std::nullopt);
    if (!bought) return;
    Report([&] {
        const bool isAndroid = Device::Info().platform == Platform::Android;
        DNATransaction purchase{.userLevel = ZSystem::instance()->level(),
                                .productID = bought->productId,
                                .transactionID = isAndroid ? std::nullopt : std::optional(bought->transactionId),
                                .transactionName = "Trans_" + bought->transactionId,
                                .transactionReceipt = bought->receipt,
                                .transactionReceiptSignature = bought->signature,
                                .productsReceived = productsReceived,
                                .productsSpent = productsSpent};
        isAndroid ? Transaction_DoPurchaseGoogle(std::move(purchase))
                  : Transaction_DoPurchaseApple(std::move(purchase));
    });
}

void DeltaDNATrackingMng::Transaction_DoPurchaseGoogle(DNATransaction purchase) {
    if (!canPushLogPerDay("purchaseGoogle", 20)) return;
    purchase.transactionServer = DNATransactionServer::GOOGLE;
    purchase.transactionType = DNATransactionType::PURCHASE;
    purchase.requestValidatePurchase = 1;
    Transaction(purchase);
}

void DeltaDNATrackingMng::Transaction_DoPurchaseApple(DNATransaction purchase) {
    if (!canPushLogPerDay("purchaseApple", 20)) return;
    purchase.transactionServer = DNATransactionServer::APPLE;
    purchase.transactionType = DNATransactionType::PURCHASE;
    purchase.requestValidatePurchase = 1;
    Transaction(purchase);
}

// ---- Loot boxes

void DeltaDNATrackingMng::BeginBuyLootBox(BUYING_LOOTBOX_TYPE type, int valueParam) {
    *recordBuyType = type;
    *lootboxGoldValue = valueParam;
}

void DeltaDNATrackingMng::SendLogBuyLootBoxByGold(const std::vector<GameReward>& receiveItems) {
    if (receiveItems.empty() || *recordBuyType == BUYING_LOOTBOX_TYPE::NONE) return;
    Report([&] {
        const Products received = ConvertGameRewardToDNAPackageReward(receiveItems);
        if (*recordBuyType == BUYING_LOOTBOX_TYPE::PURCHASE) {
            *recordLootBoxRewardsBuyByIAP = received;
            return;
        }
        const int price = std::exchange(*lootboxGoldValue, 0);
        *recordBuyType = BUYING_LOOTBOX_TYPE::NONE;
        Transaction_BuySomethings(DNATransactionBuy::LOOTBOX, ZSystem::instance()->level(), "OPEN_LOOTBOX", received,
                                  {{DNAPackageType::VIRTUAL_CURRENCIES, "GOLD", "PREMIUM", price}}, -1);
    });
}

DeltaDNATrackingMng::Products DeltaDNATrackingMng::ConvertGameRewardToDNAPackageReward(
    const std::vector<GameReward>& rewards) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const auto nameOf = [&](const auto& row, auto name) { return row ? (*row).*name : "notfound"; };
    Products products;
    for (const auto& [type, id, amount] : rewards) {
        const bool isMod = type == GameReward::GameRewardType::MOD;
        products.push_back({DNAPackageType::ITEM,
                            isMod ? nameOf(tables->configMod()->GetModConfigById(id), &ModRecord::iconName)
                                  : nameOf(tables->configItem()->GetConfigByID(id), &ItemConfig::picName),
                            isMod ? "LOOTBOX_MOD" : "LOOTBOX_GUN", amount});
    }
    return products;
}

}  // namespace game
