#pragma once

#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/config/offers/KLootBox.hpp"
#include "game/shop/LootBoxData.hpp"

namespace game {

/// Keeps the player's three slots of loot boxes.
class LootBoxManager {
public:
    /// Draws a box for a battle that ended so, and puts it into a free slot. None without a box or a free slot.
    static Row<LootBoxData> RandomBox(KLootBox::Mode /*mode*/) {
        PENDING("draws a battle's loot box");
        return nullptr;
    }
};

}  // namespace game
