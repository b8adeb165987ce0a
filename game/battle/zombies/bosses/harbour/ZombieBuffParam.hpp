#pragma once

#include "engine/core/Static.hpp"
#include "game/Game.hpp"

namespace game {

enum class ZombieBuffParamID { AttackDistance = 1, Cooldown, SpeedUp, TimeEffective };

/// The numbers of a buff that wears off. No table of the game fills them: the Singer's anger is fixed, and lasts.
struct ZombieBuffParam {
    static inline Static<float> BUFF_TIME_LENGTH, TIME_EFFECTIVE, SPEED_UP;

    /// Reads them from the buff table; without one they stay as they are.
    static void LoadParam();
};

}  // namespace game
