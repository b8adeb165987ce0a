#pragma once

#include <cstdint>

#include "game/shop/mods/ModInventory.hpp"

namespace game {

/// The numbers are saved.
enum class SlotStatus { Lock, Empty, Equip };

/// One place for an equipped weapon mod.
struct ModSlot {
    SlotStatus slotstatus = SlotStatus::Lock;
    int slotId = 0;  ///< its position
    int modid = 0;   ///< 0 when nothing is equipped
    float modlevel = 1;
    std::int64_t remainingtime = 0;  ///< when an equipped limited-time mod expires: a file time on the server's clock
    bool isupgrade = false;          ///< a duplicate was merged into its mod; not saved

    bool IsEquipped() const { return slotstatus == SlotStatus::Equip; }
    /// Its mod as an entry that is no part of the inventory.
    ModInventory AsEntry() const { return {.modID = modid, .level = modlevel}; }

    bool operator==(const ModSlot&) const = default;
};

}  // namespace game
