#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the banner after a wave.
class GuiWaveCompletedController : public GuiController {};

}  // namespace game
