#pragma once

#include "game/hub/ZSystem.hpp"

// The whole game, started as the program starts it. A test boots it once, and again only after `StartProgramAgain`, when
// it finds what was saved.

namespace game {

/// Loads scene 0 and runs no frame.
void StartGame();

/// Runs until the title menu takes touches. The game then has no first-play tutorial, unless the test switches it on.
Ref<ZSystem> BootToTitleMenu();

/// Presses its play button too, and runs until the world map takes touches. If a server has told the date, that day's
/// bonus counts as taken: its board stays away, and the player has nothing from it. Nor does it announce an event.
Ref<ZSystem> BootToMap();

/// Runs until the hub is in this state and the loading screen has gone. Throws when that does not come about.
void RunUntilSettledIn(GameState state);

}  // namespace game
