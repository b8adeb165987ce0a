#pragma once

#include "engine/core/Static.hpp"
#include "game/Game.hpp"

namespace game {

/// The rows of the velocity table. Difficult battles share the chances of normal ones.
enum class VelocityParamID {
    Fast = 1,
    Normal,
    Slow,
    Rate_Easy_Fast,
    Rate_Easy_Normal,
    Rate_Easy_Slow,
    Rate_Normal_Fast,
    Rate_Normal_Normal,
    Rate_Normal_Slow,
    Rate_Difficult_Fast = Rate_Normal_Fast,
    Rate_Difficult_Normal,
    Rate_Difficult_Slow,
};

/// The factors of a zombie's moving time, and the chances of each, 0..1. No table of the game fills them.
struct VelocityParam {
    static inline Static<float> FAST, NORMAL, SLOW;
    static inline Static<float> RATE_EASY_FAST, RATE_EASY_NORMAL, RATE_EASY_SLOW;
    static inline Static<float> RATE_NORMAL_FAST, RATE_NORMAL_NORMAL, RATE_NORMAL_SLOW;
    static inline Static<float> RATE_DIFFICULT_FAST, RATE_DIFFICULT_NORMAL, RATE_DIFFICULT_SLOW;

    /// Reads them all from the velocity table; without one they stay as they are.
    static void LoadParam();
};

}  // namespace game
