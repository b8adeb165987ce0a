#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/EventBlocks.hpp"
#include "game/services/analytics/EventParameters.hpp"
#include "game/services/analytics/Report.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

using Products = DeltaDNATrackingMng::Products;

struct Trade {
    DNATransactionBuy action;
    std::string_view log;  ///< what is counted against `maxPerDay`; two kinds may share it
    int maxPerDay;
    std::string_view name;
    std::string_view product{};  ///< empty where the caller names it
};

using enum DNATransactionBuy;

/// Every kind of trade that is reported; the others are not.
constexpr Trade Trades[] = {
    {WEAPON, "buyGun", 20, "WEAPON_SHOP"},
    {ITEMS_GRENADES, "buyGrenades", 20, "ITEM_SHOP", "GRENADES"},
    {ITEMS_AIDKIT, "buyAidKit", 20, "ITEM_SHOP", "AIDKIT"},
    {BOOST, "buyBoost", 20, "ITEM_SHOP"},
    {CASINO, "buyCasino", 60, "CASINO"},
    {CASINO_ADS, "buyCasino", 60, "CASINO"},
    {CASINO_FREE, "buyCasino", 60, "CASINO"},
    {UPGRADE_ARMOR, "upgradeArmor", 20, "WEAPON_SHOP"},
    {REPAIR_WEAPON, "repairGun", 20, "WEAPON_SHOP"},
    {BATTLE_REBORN, "reborn", 20, "BUYING_BATTLE_REVIVE"},
    {QUEST, "buyQuest", 20, "QUEST"},
    {REPAIR_ARMOR, "repairArmor", 20, "WEAPON_SHOP"},
    {UPGRADE_GUN_PART, "upgradePart", 50, "WEAPON_SHOP"},
    {SKIP_UPGRADE_GUN_PART_WAITING, "upgradePart", 50, "WEAPON_SHOP"},
    {ACTION_POINT, "buyAP", 50, "ACTION_POINT"},
    {LOOTBOX, "lootBox", 20, "WOPS_SHOP"},
    {MODSLOT, "modSlot", 20, "WOPS_SHOP"},
    {QUICK_REVIVE_PVP, "quickRevivePvP", 100, "PVP_BATTLE"},
};

const Trade* FindTrade(DNATransactionBuy action) {
    for (const Trade& trade : Trades)
        if (trade.action == action) return &trade;
    return nullptr;
}

constexpr bool IsSpin(DNATransactionBuy action) {
    return action == CASINO || action == CASINO_ADS || action == CASINO_FREE;
}

/// A gun is named by its id where it is bought, and by its picture in the report.
std::string ProductOf(const Trade& trade, std::string_view itemId) {
    if (!trade.product.empty()) return std::string(trade.product);
    if (trade.action == WEAPON)
        if (const std::optional<int> id = ParseWhole(itemId))
            if (const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(*id))
                return gun->picName;
    return std::string(itemId);
}

std::string NoteOf(DNATransactionBuy action, int otherParam) {
    constexpr int PaidInGold = 1;
    if (IsSpin(action)) return fmt::format("Panel_{}", otherParam);
    if (action == UPGRADE_GUN_PART) return otherParam == PaidInGold ? "byGold" : "byCash";
    if (action == ACTION_POINT) return otherParam == PaidInGold ? "byGold" : "byAds";
    return "";
}

/// The service takes no list that is empty.
ValueMap ProductsOrPlaytime(const Products& products) {
    if (!products.empty()) return DeltaDNATrackingMng::ParseProductRewards(products);
    return DeltaDNATrackingMng::ParseProductRewards({{DNAPackageType::VIRTUAL_ITEM, "PLAYTIME", "GRIND", 1}});
}

ValueMap LastPacksBlock() {
    const Ref<PaymentController> payments = PaymentController::instance();
    return Parameters({
        {"lastPack", payments ? payments->lastpackPurchase : "N/A"},
        {"lastPackSameDay", payments ? payments->lastpackSameDay : "N/A"},
        {"lastPackSameSession", payments ? payments->lastpackSameSession : "N/A"},
    });
}

ValueMap LastMissionBlock() {
    const auto [region, type, id, baseId] = TrackingManager::LoadMissionInfoFromCache();
    return Parameters({
        {"region", region},
        {"missionType", type},
        {"missionID", id},
        {"missionBaseID", baseId},
        {"missionName", fmt::format("{}_{}", type, id)},
    });
}

}  // namespace

void DeltaDNATrackingMng::Transaction(const DNATransaction& it) {
    ZSystem& hub = *ZSystem::instance();
    const UserData& profile = *hub.userData;
    const ValueMap event = Parameters({
        {"productID", it.productID},
        {"transactionID", it.transactionID.value_or(""), it.transactionID.has_value()},
        {"transactionName", it.transactionName},
        {"transactionReceipt", it.transactionReceipt.value_or(""), it.transactionReceipt.has_value()},
        {"transactionReceiptSignature", it.transactionReceiptSignature.value_or(""),
         it.transactionReceiptSignature.has_value()},
        {"transactionServer", NameOf(it.transactionServer), it.transactionServer != DNATransactionServer::NONE},
        {"transactionType", NameOf(it.transactionType)},
        {"transactionNote", it.transactionNote, !it.transactionNote.empty()},
        {"revenueValidated", it.requestValidatePurchase},
        {"clientVersion", ClientVersion()},
        {"productsReceived", ProductsOrPlaytime(it.productsReceived)},
        {"productsSpent", ProductsOrPlaytime(it.productsSpent)},
        {"eventHour", Clock::Local().Parts().hour},
        LastPacksBlock(),
        {"transactionIAPcount", profile.lifeIAPCounter},
        {"UILocation", NameOf(std::exchange(*realPurchaseLocation, DNAUILocation::NONE))},
        {"userCash", hub.gameMoney()},
        {"userGold", hub.payMoney()},
        {"userMedal", hub.pvpMedal()},
        {"userLevel", it.userLevel},
        {"userTotalMoneySpent", profile.purchasedMoney},
        {"woUserID", profile.woid},
        {"woUserAlias", PlayersAlias()},
        {"woCrtScore", hub.worldOpsManager().GetCurWorldOpsScore()},
        {"woCrtRank", WorldOpsManager::PlayersRank()},
        GunBlock(GunInFirstSlot()),
        {"achievementID", it.achievementId},
        {"achievementType", it.achievementType},
        LastMissionBlock(),
        {"fakeRecommendType", hub.fakeRecommendType},
    });
    RecordEvent("transaction", event);
}

void DeltaDNATrackingMng::Transaction_BuySomethings(DNATransactionBuy action, int userLevel, std::string_view itemID,
                                                    const Products& productsReceived, const Products& productsSpent,
                                                    int otherParam) {
    Report([&] {
        const Trade* trade = FindTrade(action);
        if (!trade || !canPushLogPerDay(trade->log, trade->maxPerDay)) return;
        const bool isQuest = action == QUEST;
        Transaction({.userLevel = userLevel,
                     .productID = ProductOf(*trade, itemID),
                     .transactionID = GenerateDNATransactionID(),
                     .transactionName = std::string(trade->name),
                     .productsReceived = productsReceived,
                     .productsSpent = productsSpent,
                     .requestValidatePurchase = IsSpin(action) ? 1 : 0,
                     .transactionNote = NoteOf(action, otherParam),
                     .achievementId = isQuest ? std::string(itemID) : "",
                     .achievementType = isQuest ? "QUEST" : ""});
    });
}

void DeltaDNATrackingMng::Transaction_SellSomethings(int userLevel, std::string_view productID,
                                                     const Products& productsReceived, const Products& productsSpent) {
    Report([&] {
        if (!canPushLogPerDay("sellsomethings", 50)) return;
        Transaction({.userLevel = userLevel,
                     .productID = std::string(productID),
                     .transactionID = GenerateDNATransactionID(),
                     .transactionName = "SELLING",
                     .productsReceived = productsReceived,
                     .productsSpent = productsSpent});
    });
}

std::string DeltaDNATrackingMng::GenerateDNATransactionID() {
    constexpr std::string_view Alphabet = "abcdefghijklmnopqrstuvwxyz0123456789";
    constexpr std::size_t GroupLength = 11;
    std::array<std::uint8_t, 4 * GroupLength> random;
    Random::SecureBytes(random);

    std::string id;
    for (std::size_t place = 0; place < random.size(); ++place) {
        if (place > 0 && place % GroupLength == 0) id += '-';
        id += Alphabet[random[place] % Alphabet.size()];
    }
    return id;
}

}  // namespace game
