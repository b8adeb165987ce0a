#pragma once

namespace game {

/// The paces of a gait.
enum class SpeedMovingType { Slow, Normal, Fast };

}  // namespace game
