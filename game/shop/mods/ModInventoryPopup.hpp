#pragma once

#include "game/Game.hpp"
#include "game/payments/PurchaseItems.hpp"

namespace game {

/// The popup of the mod inventory that unlocks slots.
class ModInventoryPopup {
public:
    /// After the purchase has opened the slot that is sold as this product; the screen may be closed.
    static void OnFinishUnlockSlotByPaying(PurchaseItems /*purItem*/) { PENDING("shows the slot as open"); }
};

}  // namespace game
