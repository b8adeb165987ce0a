#pragma once

#include "engine/core/Routine.hpp"
#include "game/Game.hpp"

namespace game {

/// Brings the models of all guns and drones that a loot box can hold, one a frame, so that no box opens on an empty
/// stage. What is at hand is passed over from then on.
Routine FetchBoxRewardModels();

}  // namespace game
