#pragma once

#include "game/ui/PopupObject.hpp"
#include "game/ui/ScreenId.hpp"

// Screens that come up by themselves, through the popup queue. Each frees the queue when it closes.

namespace game {

/// `open` runs at the entry's turn, if that is still due, and shows the screen or frees the queue.
void QueueScreen(POPUP_NAME name, DISPLAY_TYPE place, PopupCall open, PopupQuestion isStillDue = {});

/// For a queued screen that has closed, or has nothing to show.
void ReleasePopupQueue();

}  // namespace game
