#pragma once

// What nearly every source here uses.
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"

namespace game {

using namespace engine;

/// Makes the classes of every folder known to templates and scenes.
void ListGameClasses();

/// Hands the engine the game's hooks. Call it before the first scene loads, and again after `App::Reset`.
void Start();

}  // namespace game
