#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/config/offers/GameReward.hpp"
#include "game/services/analytics/DNAPackageReward.hpp"
#include "game/services/analytics/DNATransactionBuy.hpp"

namespace game {

/// The game's side of the analytics service.
class DeltaDNATrackingMng : public Component {
public:
    enum class BUYING_LOOTBOX_TYPE { NONE, GOLD, PURCHASE };

    bool requestSendLog = false;  ///< events are recorded only while it is true

    static inline Static<int> realPurchaseLocation;  ///< where the last store purchase began: 3 the bank, 1 elsewhere
    /// What the last loot box that was bought with money held.
    static inline Static<std::vector<DNAPackageReward>> recordLootBoxRewardsBuyByIAP;

    static void Transaction_BuySomethings(DNATransactionBuy /*action*/, int /*userLevel*/, std::string_view /*itemID*/,
                                          const std::vector<DNAPackageReward>& /*productsReceived*/,
                                          const std::vector<DNAPackageReward>& /*productsSpent*/, int /*otherParam*/) {
        PENDING("reports a trade inside the game");
    }
    static void BeginBuyLootBox(BUYING_LOOTBOX_TYPE /*type*/, int /*valueParam*/) {
        PENDING("notes how the box that opens next was bought");
    }
    static void SendLogBuyLootBoxByGold(const std::vector<GameReward>& /*receiveItems*/) {
        PENDING("reports what a bought box held");
    }

    static void Transaction_StartIAPMonitor(std::string_view /*pId*/, std::string_view /*pReceipt*/) {
        PENDING("notes the receipt of a store purchase");
    }
    static void Transaction_EndIAPMonitor(const std::vector<DNAPackageReward>& /*productsReceived*/,
                                          const std::vector<DNAPackageReward>& /*productsSpent*/) {
        PENDING("reports a store purchase");
    }

    static void Describe(ClassList<DeltaDNATrackingMng>&) {}
};

}  // namespace game
