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

/// On Android the payload is an object too, around the order that the store has signed.
DNATransactionPurcahseInfos PurchaseIn(const Value& receipt, std::string_view productId) {
    DNATransactionPurcahseInfos purchase{.userId = Profile().ggid(),
                                         .receipt = TextIn(receipt, "Payload"),
                                         .productId = std::string(productId),
                                         .transactionId = TextIn(receipt, "TransactionID")};
    if (Device::Info().platform == Platform::Android) {
        const Value payload = ObjectIn(purchase.receipt);
        purchase.receipt = TextIn(payload, "json");
        purchase.signature = TextIn(payload, "signature");
        purchase.token = TextIn(ObjectIn(purchase.receipt), "purchaseToken");
    }
    return purchase;
}

void ReportPurchase(DNATransaction purchase, DNATransactionServer store) {
    purchase.transactionServer = store;
    purchase.transactionType = DNATransactionType::PURCHASE;
    purchase.requestValidatePurchase = 1;
    DeltaDNATrackingMng::Transaction(purchase);
}

}  // namespace

// ---- Store purchases

void DeltaDNATrackingMng::Transaction_StartIAPMonitor(std::string_view pId, std::string_view pReceipt) {
    purchaseInfos->reset();
    if (Device::Info().platform != Platform::Desktop)
        Report([&] { *purchaseInfos = PurchaseIn(ObjectIn(pReceipt), pId); });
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
    if (canPushLogPerDay("purchaseGoogle", 20)) ReportPurchase(std::move(purchase), DNATransactionServer::GOOGLE);
}

void DeltaDNATrackingMng::Transaction_DoPurchaseApple(DNATransaction purchase) {
    if (canPushLogPerDay("purchaseApple", 20)) ReportPurchase(std::move(purchase), DNATransactionServer::APPLE);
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
