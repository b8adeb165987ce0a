#pragma once

namespace game {

/// What a shield's bearer is doing.
enum class ShieldAnimation { AnimIdle, AnimMove, AnimAttack, AnimBehit, AnimDead };

}  // namespace game
