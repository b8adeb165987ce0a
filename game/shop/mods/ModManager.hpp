#pragma once

#include <array>
#include <deque>
#include <optional>
#include <string>
#include <string_view>

#include "game/payments/PurchaseItems.hpp"
#include "game/shop/mods/ModInventory.hpp"
#include "game/shop/mods/ModSlot.hpp"
#include "game/shop/mods/ModType.hpp"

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

    /// The slot that this store product unlocks; null when there is none, or it is open.
    ModSlot* LockedSlotSoldAs(PurchaseItems product);

    /// "status:slot:mod:level:end:|" for each slot.
    std::string SlotToString() const;
    static std::deque<ModSlot> SlotFromString(std::string_view slotstr);

    /// "mod:level:limited:amount:|" for each entry.
    std::string ModInventoryToString() const;
    static std::deque<ModInventory> InventoryFromString(std::string_view text);
    void ModInventoryFromString(std::string_view text) { modInventoryData = InventoryFromString(text); }

    // ---- ModManager_Battle.cpp: what a battle asks. With `checkWQ` a mod counts only in a mission of World Ops.

    /// A mod's numbers at its level; those that it lacks are 0. The first is its chance or its percent.
    using Stats = std::array<float, 3>;

    static bool IsWorldOpsBattle();

    /// Rolls whether the equipped mod of this type acts now; if so, its icon in the HUD flashes.
    bool IsActiveMod(ModType type, bool checkWQ) const;
    /// The same. `stats` are those of the mod, whether it acts or not.
    bool IsActiveMod(ModType type, Stats& stats, bool checkWQ) const;
    /// The first stat; 0 without such a mod.
    float GetActiveModStat(ModType type, bool checkWQ) const;
    bool IsEquipModAndGetModInfo(ModType type, int& id, int& level, bool checkWQ) const;
    /// The drone chosen for battles, from the inventory or else from a slot.
    std::optional<ModInventory> GetDroneUsingInBattle() const;

private:
    const ModSlot* SlotInBattle(ModType type, bool checkWQ) const;
};

}  // namespace game
