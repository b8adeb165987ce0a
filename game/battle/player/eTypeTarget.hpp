#pragma once

namespace game {

/// The shapes of the crosshair.
enum class eTypeTarget { FiveUp, FiveUpRight, FourUp, FourUpRight, Eight, Nine, Crosshair };

}  // namespace game
