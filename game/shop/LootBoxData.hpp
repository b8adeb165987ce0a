#pragma once

#include <cstdint>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace game {

struct KLootBox;

/// A loot box in one of the player's slots.
struct LootBoxData {
    static constexpr int STATE_NONE = 0;     ///< may be started
    static constexpr int STATE_LOCKED = 1;   ///< cannot be started while another box is unlocking
    static constexpr int STATE_WAITING = 2;  ///< unlocking
    static constexpr int STATE_READY = 3;    ///< may be opened
    static constexpr int STATE_OPENED = 4;   ///< its slot is being emptied

    int state = STATE_NONE;
    int boxId = 0;
    std::int64_t time = 0;      ///< server seconds: the end of the wait while unlocking, else when it got its slot
    bool canReduceTime = true;  ///< a video may still shorten the wait

    /// The row of `boxId`; may be none.
    Row<KLootBox> GetConfig() const;

    /// The gold that opens it at once.
    int GetInstantPriceByTime() const;

    bool operator==(const LootBoxData&) const = default;
};

/// The free openings of one kind of box since the last daily reset.
struct LootBoxFreeTime {
    int count = 0;          ///< taken so far
    std::int64_t time = 0;  ///< server seconds from which the next may be taken; 0 is now

    bool operator==(const LootBoxFreeTime&) const = default;
};

}  // namespace game
