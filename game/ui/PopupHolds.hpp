#pragma once

#include "game/ui/DISPLAY_TYPE.hpp"

namespace game {

/// Whether the player is at that place, and nothing there keeps a popup waiting. The popup queue asks this before it
/// opens one, and so do the sale event and the tip after lost battles, which come without the queue.
bool MayPopupOpen(DISPLAY_TYPE place);

}  // namespace game
