#pragma once

namespace game {

/// Whether a mod gains levels or runs out.
enum class ModCategory { Upgradeable = 1, LimitedTime };

}  // namespace game
