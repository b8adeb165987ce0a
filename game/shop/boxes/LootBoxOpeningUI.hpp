#pragma once

#include "game/Game.hpp"

namespace game {

/// Opens a loot box before the player.
class LootBoxOpeningUI {
public:
    /// Opens the box that is sold as this store product. Its rewards are the player's when the call returns.
    static void Show(int /*paymentId*/, bool /*forceDrone*/, bool /*forceGun*/) {
        PENDING("rolls, grants and shows a bought box");
    }
};

}  // namespace game
