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
};

}  // namespace game
