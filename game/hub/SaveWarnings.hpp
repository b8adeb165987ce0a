#pragma once

#include "engine/core/Routine.hpp"
#include "game/Game.hpp"

namespace game {

/// Tells the player when the stored save was damaged, and when saving fails: each once in a run, in a box, on the
/// title menu or the map. The hub runs it for as long as it lives.
Routine WarnOfSaveTrouble();

}  // namespace game
