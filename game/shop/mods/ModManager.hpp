#pragma once

#include <deque>
#include <string>
#include <string_view>

#include "game/shop/mods/ModInventory.hpp"
#include "game/shop/mods/ModSlot.hpp"

namespace game {

/// The player's weapon mods. Both stored forms of the profile carry them as two texts; reading a damaged one throws.
class ModManager {
public:
    static ModManager& Instance();

    ModManager() { InitSlot(""); }

    std::deque<ModSlot> modSlots;
    std::deque<ModInventory> modInventoryData;  ///< in the order received

    /// Builds the slots from their table, then opens or fills those that the text says, by position.
    void InitSlot(std::string_view saved_slots);

    /// "status:slot:mod:level:end:|" for each slot.
    std::string SlotToString() const;
    static std::deque<ModSlot> SlotFromString(std::string_view slotstr);

    /// "mod:level:limited:amount:|" for each entry.
    std::string ModInventoryToString() const;
    static std::deque<ModInventory> InventoryFromString(std::string_view text);
    void ModInventoryFromString(std::string_view text) { modInventoryData = InventoryFromString(text); }
};

}  // namespace game
