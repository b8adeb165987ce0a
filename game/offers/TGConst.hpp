#pragma once

#include <array>

namespace game {

/// The constants of the lucky spin.
struct TGConst {
    static constexpr std::array maxFreeSpin{1, 1, 1};  ///< the most free spins that each wheel holds
};

}  // namespace game
