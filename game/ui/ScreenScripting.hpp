#pragma once

namespace game {

/// Gives scripts `do show "boostSaleUIController NeverReload"`, which shows a screen of "ScreenList.inc" with these
/// parameters, whether or not a player would meet it now, and `do notice`, which shows the plain notice.
void NameScreensForScripts();

}  // namespace game
