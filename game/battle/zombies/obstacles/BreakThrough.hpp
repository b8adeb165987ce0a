#pragma once

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

/// Breaks the window or tube that a zombie has touched. Anything else stays whole.
void BreakThrough(const SceneObject& touched, SceneObject& zombie);

}  // namespace game
