#pragma once

#include <cstddef>

#include "game/offers/luck/SpinItem.hpp"

namespace game {

/// Gives what a row of the lucky spin shows, and reports it. A row of an unknown `giftType` gives nothing.
void GiveSpinPrize(const ConfigTGItemData& prize, TGSpinType type, std::size_t reel);

}  // namespace game
