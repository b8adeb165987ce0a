#pragma once

#include <optional>
#include <vector>

#include "game/Game.hpp"
#include "game/online/BuildInfo.hpp"

namespace game {

/// The settings of the one live event.
struct EventStatics {
    static inline Static<int> KILL_BOSS_TOKEN{[] { return 20; }};  ///< tokens for a boss
    /// Tokens for a zombie: pairs of a chance in percent and an amount. None leaves it to the gift table.
    static inline Static<std::optional<std::vector<int>>> KILL_ZOMBIE_TOKEN_DROP_RATE;

    /// The folder of the event's data on the content server.
    static inline Static<std::string> dynamicEventDataRootFolder{[] { return std::string(BuildInfo::BuildVersion); }};
};

}  // namespace game
