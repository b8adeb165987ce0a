#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Value.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/config/offers/GameReward.hpp"
#include "game/services/analytics/DNAPackageReward.hpp"
#include "game/services/analytics/DNATransaction.hpp"
#include "game/services/analytics/DNATransactionBuy.hpp"

namespace game {

struct LevelUpConfig;

/// The game's side of the analytics service. It stands beside the hub, without which nothing is recorded. The game may
/// call its trades and purchases at any time: nothing that fails in them reaches the caller.
class DeltaDNATrackingMng : public Component {
public:
    using Products = std::vector<DNAPackageReward>;

    bool isInitiate = false;      ///< the service was started
    bool requestSendLog = false;  ///< events are recorded only while it is true; the remote configuration sets it

    // ---- DeltaDNATrackingMng.cpp: the service, and the player's course

    /// Starts the service as the player of this id, or, if it is empty, as the one whom the service knows here. The
    /// profile keeps the id. The service's settings are "analyticsKey", "analyticsCollectUrl" and "analyticsEngageUrl".
    static void Init(std::string ddsdk_user_id = {});

    static void RecordEvent(std::string_view name, ValueMap parameters);

    /// Counts an event of this kind and answers true, up to so many a day. The day after the last one begins anew.
    static bool canPushLogPerDay(std::string_view log, int maxPerDay);

    static ValueMap ParseProductRewards(const Products& rewards);

    /// Takes the row of the level that was left.
    static void PreLevelUp(const LevelUpConfig& levelConfig);
    static void LevelUp(const Products& rewards);
    static void TutorialTrack(std::string_view tutorialStep);

    // ---- DeltaDNATrackingMng_Missions.cpp

    static void MissionStarted();
    /// Takes the event's name.
    static void MissionCompleted(std::string_view overrideName);
    static void MissionFailed(std::string_view terminationReason);

    // ---- DeltaDNATrackingMng_Trades.cpp

    /// Where the store purchase that comes next began. The next transaction tells it.
    static inline Static<DNAUILocation> realPurchaseLocation;

    static void Transaction(const DNATransaction& transaction);

    /// `itemID` and `otherParam` mean what the kind of trade wants: a product, and the wheel or whether gold was paid.
    static void Transaction_BuySomethings(DNATransactionBuy action, int userLevel, std::string_view itemID,
                                          const Products& productsReceived, const Products& productsSpent,
                                          int otherParam);
    static void Transaction_SellSomethings(int userLevel, std::string_view productID, const Products& productsReceived,
                                           const Products& productsSpent);
    static std::string GenerateDNATransactionID();

    // ---- DeltaDNATrackingMng_Purchases.cpp: store purchases and loot boxes, which take more than one step

    static inline Static<std::optional<DNATransactionPurcahseInfos>> purchaseInfos;  ///< the purchase being credited

    /// Before a purchase is credited, and after.
    static void Transaction_StartIAPMonitor(std::string_view pId, std::string_view pReceipt);
    static void Transaction_EndIAPMonitor(const Products& productsReceived, const Products& productsSpent);
    static void Transaction_DoPurchaseGoogle(DNATransaction purchase);
    static void Transaction_DoPurchaseApple(DNATransaction purchase);

    enum class BUYING_LOOTBOX_TYPE { NONE, GOLD, PURCHASE };
    static inline Static<BUYING_LOOTBOX_TYPE> recordBuyType;  ///< how the box that opens next was bought
    static inline Static<int> lootboxGoldValue;
    /// What the last box that was bought for money held: its purchase is reported with it.
    static inline Static<Products> recordLootBoxRewardsBuyByIAP;

    /// Before a bought box is opened, with its price in gold; and with what it held.
    static void BeginBuyLootBox(BUYING_LOOTBOX_TYPE type, int valueParam);
    static void SendLogBuyLootBoxByGold(const std::vector<GameReward>& receiveItems);
    static Products ConvertGameRewardToDNAPackageReward(const std::vector<GameReward>& rewards);

    static void Describe(ClassList<DeltaDNATrackingMng>&) {}
};

}  // namespace game
