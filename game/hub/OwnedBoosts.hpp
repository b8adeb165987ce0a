#pragma once

#include "game/hub/ZSystem.hpp"

namespace game {

/// What the player's own boosts do in a battle that starts without the equipment screen. A contest takes only the one
/// that spares the armour.
enum class OwnedBoosts { All, ArmourOnly };

/// Chooses for the coming battle what is owned for good, and nothing else: supplies and trial battles are spent on the
/// equipment screen alone.
inline void UseOwnedBoosts(ZSystem& hub, OwnedBoosts counting) {
    for (std::size_t kind = 0; kind < hub.curBoostItemUsed.size(); ++kind) {
        const auto boost = static_cast<BoostItems>(kind);
        const bool counts = counting == OwnedBoosts::All || boost == BoostItems::NeverRepair;
        hub.curBoostItemUsed[kind] = counts && hub.IsBoostOwnedForGood(boost);
    }
}

}  // namespace game
