#pragma once

#include <string>

#include "engine/core/Routine.hpp"
#include "game/Game.hpp"

namespace game {

/// Tells the player when the stored save was damaged, and when saving fails, in a box on the title menu, the map or a
/// battle's result. Damage is told until the player has confirmed it, even if that takes several starts; a failure once
/// in a run. The hub runs it for as long as it lives.
Routine WarnOfSaveTrouble();

/// For the program to show when the last save has failed, after the game has closed. Ask before that, as the text is in
/// the player's language.
std::string LastSaveFailedText();

}  // namespace game
