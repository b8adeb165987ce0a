#pragma once

#include "engine/core/Static.hpp"
#include "game/Game.hpp"

namespace game {

/// The factors of a zombie's moving time, and the chances of each, 0..1. No table of the game fills them.
struct VelocityParam {
    static inline Static<float> FAST, NORMAL, SLOW;
    static inline Static<float> RATE_EASY_FAST, RATE_EASY_NORMAL;
    static inline Static<float> RATE_NORMAL_FAST, RATE_NORMAL_NORMAL;
};

}  // namespace game
