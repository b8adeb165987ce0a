#pragma once

#include "game/hub/ZSystem.hpp"

namespace game {

/// Undoes the choice of a boost for the coming battle: one that is used up returns to the stock, and a trial gets its
/// battle back. Does nothing for a boost that is not chosen.
inline void GiveBackBoost(ZSystem& hub, BoostItems boost) {
    if (!std::exchange(hub.curBoostItemUsed.at(static_cast<std::size_t>(boost)), false)) return;
    if (!IsLasting(boost)) return hub.AddBoostItems(boost, 1, true);
    const bool wasOnTrial = std::erase(hub.boostUsedInBattle, boost) > 0;
    if (wasOnTrial && hub.GetRemainBoostItemValue(boost) < 1) hub.AddBoostItemTrial(boost, 1);
}

}  // namespace game
