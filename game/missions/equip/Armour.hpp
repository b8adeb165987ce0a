#pragma once

#include <string>

#include "engine/core/Math.hpp"
#include "game/Game.hpp"
#include "game/payments/PriceType.hpp"

namespace game {

class ZSystem;

/// The rules of the armour that the player wears.
struct Armour {
    /// Gives the first armour, once the player's level allows it.
    static void AddFirst(ZSystem& hub);

    /// The price of the next level; 0 and `Unknown` when no armour is worn.
    static int UpgradePrice(const ZSystem& hub, PriceType& typePrice);
    /// The cash that mends it.
    static int RepairPrice(const ZSystem& hub);

    // The first of each pair asks the player in a box; the second pays and acts, or does neither.

    static void AskToUpgrade(ZSystem& hub);
    static void Upgrade(ZSystem& hub);
    static void AskToRepair(ZSystem& hub);
    static void Repair(ZSystem& hub);

    /// The tint of its icon, from white to red as it wears. `hpShow` gets its text: "50/100".
    static Colour Tint(const ZSystem& hub, std::string& hpShow);
};

}  // namespace game
