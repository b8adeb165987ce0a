#pragma once

#include <optional>
#include <vector>

#include "game/Game.hpp"

namespace game {

/// The settings of the one live event.
struct EventStatics {
    static inline Static<int> KILL_BOSS_TOKEN{[] { return 20; }};  ///< tokens for a boss
    /// Tokens for a zombie: pairs of a chance in percent and an amount. None leaves it to the gift table.
    static inline Static<std::optional<std::vector<int>>> KILL_ZOMBIE_TOKEN_DROP_RATE;
};

}  // namespace game
