#pragma once

#include "engine/core/Math.hpp"
#include "game/Game.hpp"
#include "game/payments/BankShopTab.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

/// The bank. When it closes after a purchase, it hands the item's id to `BattleEquip::AutoUseBoost`.
class GuiPayment {
public:
    // For the count of an item.
    static constexpr Colour colorEmpty = Colour::FromBytes(151, 163, 176);
    static constexpr Colour colorHaveBoost = Colour::FromBytes(124, 196, 78);

    static void ShowPayment(BankShopTab tab) { GuiManager::instance()->Open(ScreenId::guiPayment, {tab}); }
    /// Opens it on one item of the tab.
    static void ShowPayment(BankShopTab tab, int itemId) {
        GuiManager::instance()->Open(ScreenId::guiPayment, {tab, itemId});
    }

    enum class TabIndex { Pack, Gold, Cash, Medal, Item, Extra };

    static inline Static<bool> previousSubStateIsLazyEvent;  ///< it was opened over the live event's screen

    static TabIndex GetCurrentTabIndex() {
        PENDING("asks which tab is open");
        return TabIndex::Pack;
    }

    // After a store purchase. The last two are also called while the bank is closed or not even made.
    static void InitRecommendPack() { PENDING("lists the offers anew"); }
    static void InitGoldPack() { PENDING("lists the gold packs anew"); }
    static void InitCashPack() { PENDING("lists the cash packs anew"); }
    static void CheckLimitedPacks() { PENDING("marks the packs that are sold out"); }
    static void CheckDailyPacks() { PENDING("marks the daily packs that run"); }
};

}  // namespace game
