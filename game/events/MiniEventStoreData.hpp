#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "game/Game.hpp"

namespace game {

/// The player's progress in one week of the mini-events.
struct MiniEventStoreData {
    int token = 0;  ///< the week's points
    int ticket = 0;
    int buytime = 0;                 ///< ticket purchases made today
    bool haveplayminievent = false;  ///< in form 3: the week has been opened
    std::vector<int> rankclaimed;    ///< claimed reward ids; in form 3, packed gacha-box counters
    /// Gacha box to the server time at which it next opens free; in form 2, milestone to the place of the prize that
    /// was drawn among its own.
    OrderedMap<int, std::int64_t> timenextfree;

    bool operator==(const MiniEventStoreData&) const = default;
};

}  // namespace game
