#pragma once

namespace game {

/// The edge of the screen that a hit comes from.
enum class ePlayerBehit { Bottom, Left, Right, Top };

}  // namespace game
