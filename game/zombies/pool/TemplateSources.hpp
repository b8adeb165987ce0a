#pragma once

#include "game/zombies/ZombieModel.hpp"

namespace game {

/// Whether any template is known for zombies of this kind, in the content or in a bundle.
bool HasTemplateSource(ZombieModel model);

}  // namespace game
