#pragma once

#include "game/ui/PopupObject.hpp"
#include "game/ui/ScreenId.hpp"

// Screens that come up by themselves, through the popup queue. Each frees the queue when it closes.

namespace game {

/// `open` runs at the entry's turn, and shows the screen or frees the queue.
void QueueScreen(POPUP_NAME name, DISPLAY_TYPE place, PopupCall open);

/// For that call: shows a controller's screen and answers true. One that is still to come is passed over.
bool OpenQueuedScreen(ScreenId screen, const Values& params = {});

/// For a queued screen that has closed, or has nothing to show.
void ReleasePopupQueue();

}  // namespace game
