#pragma once

namespace game {

/// How a drag becomes a turn: evenly (the first two), by its square, or by its power of 1.75.
enum class SmoothType { SMOOTH_TYPE_NORMAL, SMOOTH_TYPE_1, SMOOTH_TYPE_2, SMOOTH_TYPE_3 };

}  // namespace game
