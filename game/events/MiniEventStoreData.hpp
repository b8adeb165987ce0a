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
    int buytime = 0;  ///< ticket purchases made today
    bool haveplayminievent = false;
    std::vector<int> rankclaimed;                ///< claimed reward ids; in form 3, packed gacha-box counters
    OrderedMap<int, std::int64_t> timenextfree;  ///< gacha box to the server time at which it next opens free

    bool operator==(const MiniEventStoreData&) const = default;
};

}  // namespace game
