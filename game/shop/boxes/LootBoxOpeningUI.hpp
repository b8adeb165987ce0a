#pragma once

#include <vector>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/config/offers/GameReward.hpp"

namespace game {

struct KLootBox;

/// Opens a loot box before the player.
class LootBoxOpeningUI {
public:
    /// Without rewards the box is rolled here. They are the player's when the call returns.
    static void Show(Row<KLootBox> /*kLootBox*/, std::vector<GameReward> /*rewards*/, bool /*forceDrone*/,
                     bool /*forceGun*/) {
        PENDING("rolls, grants and shows a box");
    }

    /// Opens the box that is sold as this store product. Its rewards are the player's when the call returns.
    static void Show(int /*paymentId*/, bool /*forceDrone*/, bool /*forceGun*/) {
        PENDING("rolls, grants and shows a bought box");
    }
};

}  // namespace game
