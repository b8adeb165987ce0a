#pragma once

#include <array>

namespace game {

/// The constants of the lucky spin. Those with three entries are by reel.
struct TGConst {
    static constexpr std::array maxFreeSpin{1, 1, 1};  ///< the most free spins that a reel holds
    static constexpr std::array cost{3, 3, 3};         ///< gold for a spin

    /// Seconds until a free spin comes back; the wait moves on with every three that the player has used.
    static constexpr std::array timeToReSpin_normal{120, 120, 300, 300, 600, 600, 1200};
    static constexpr std::array timeToReSpin_cheat{30, 30, 30, 30, 30, 30, 30};

    static constexpr float maxSpeed = 2000;  ///< units a second
    // About so many cells pass in a spin, beside those that lead to its prize.
    static constexpr int scrollMin = 22;
    static constexpr int scrollMax = 30;
    static constexpr int scrollLimit = 15;  ///< a reel slows down over so many cells, to this fraction of its speed
};

}  // namespace game
