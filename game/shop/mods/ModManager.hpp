#pragma once

#include <array>
#include <deque>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Date.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/payments/PurchaseItems.hpp"
#include "game/shop/mods/ModInventory.hpp"
#include "game/shop/mods/ModSlot.hpp"
#include "game/shop/mods/ModType.hpp"

namespace game {

struct ModRecord;
struct ModSlotRecord;

/// The player's weapon mods. Both stored forms of the profile carry them as two texts; reading a damaged one throws.
/// Every change marks the profile as changed. A mod whose id has no row counts as no mod.
class ModManager {
public:
    /// What a duplicate one level apart adds to a mod's level.
    static constexpr float MOD_EXP_FACTOR_CONST = 0.3f;
    /// How long a limited-time mod lasts once it is equipped.
    static constexpr int LimitedTimeHours = 2;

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

    // ---- ModManager_Inventory.cpp: receiving and trading.

    /// None for an unknown id.
    static Row<ModRecord> RecordOf(int modid);

    /// An upgradeable mod merges into the one that the player owns, any other is stacked. An unknown id gives nothing.
    void ReceiveMod(int modid, int modlevel);
    /// The lists are equally long.
    void ReceiveMods(const std::vector<int>& modids, const std::vector<int>& levels);

    // Each is null when there is none, and is void after the next change of the inventory.
    ModInventory* GetUpgradeableModInInventory(int modid);
    ModInventory* GetLimitedTimeModInInventory(int modid, int level);
    /// The entry of which a screen keeps this copy.
    ModInventory* EntryOf(const ModInventory& copy);

    /// Those of the inventory, then the equipped ones.
    std::vector<ModInventory> GetModInInventory(ModType type) const;
    /// Joins the entries of one mod into the earliest, by adding their levels.
    void JoinEntriesOfSameMod();

    // The exchange's offer.
    int DRONE_ID_FOR_TRADE = 11;
    int POINT_TO_TRADE_A_DRONE = 300;

    /// Takes the offer that the server names. It ignores a drone without a row, and a price below 1.
    void SetTradeOffer(std::optional<int> droneId, std::optional<int> points);
    static int TradePointsFor(const ModInventory& stack, int count);
    /// Turns so many of a stack into trade points, and saves. Never more than the player owns.
    void Trade(const ModInventory& stack, int count);
    bool CanClaimDrone() const;
    /// Gives the drone for its points, and saves; false when `CanClaimDrone` is.
    bool ClaimDrone();

    // ---- ModManager_Slots.cpp: equipping and unlocking.

    enum class Refusal { None, NoEmptySlot, SameType, NoServerTime };

    Refusal RefusalToEquip(const ModInventory& mod) const;
    /// Moves one of the entry into the first empty slot and answers that slot's id; else -1.
    int EquipMod(const ModInventory& mod);
    /// An upgradeable mod goes back to the inventory; any other is lost. False when the slot holds none.
    bool UnEquipMod(ModSlot& slot);
    /// Of the limited-time mod in a slot; negative once it has run out. None while the server's time is unknown.
    /// Such a mod works until a screen sees that and unequips it.
    static std::optional<Duration> TimeLeft(const ModSlot& slot);

    ModSlot* GetSlotEmpty();
    bool HaveEmptySlot() const;
    ModSlot* GetUpgradableModInSlot(int modid);
    bool HaveEquipModWithType(ModType type) const { return SlotInBattle(type, false) != nullptr; }
    bool IsEquipMod(ModType type) const { return HaveEquipModWithType(type); }
    /// For analytics: "empty", "lock", "notfound", "n/a", or such as "QuickHands_2".
    std::string GetEquipModInfo(int idx) const;

    /// What unlocks the slot; may be none.
    static Row<ModSlotRecord> TermsOf(const ModSlot& slot);
    /// The slot that this store product unlocks; null when there is none, or it is open.
    ModSlot* LockedSlotSoldAs(PurchaseItems product);
    /// Opens a locked slot that is sold for gold, and saves. A short purse opens the not-enough dialog instead.
    void UnlockSlotByGold(ModSlot& slot);
    /// Opens the slots whose gear points the player has reached.
    void UpdateUnlockSlotByGearPoint();

    // ---- ModManager_Battle.cpp: what a battle asks, which allocates nothing.
    // With `checkWQ` a mod counts only in a mission of World Ops.

    /// A mod's numbers at its level; those that it lacks are 0. The first is its chance or its percent.
    using Stats = std::array<float, 3>;

    /// All of a mod's numbers, for its description.
    static std::vector<float> GetModStats(int modid, float modlevel);
    /// A drone's damage, in percent of the gun's, and its clip size; zeros without a row.
    static std::vector<float> GetDroneStats(int droneid, int dronelevel);

    static bool IsWorldOpsBattle();

    bool IsEquipModAndGetModStat(ModType type, Stats& stats) const;
    /// Rolls whether the equipped mod of this type acts now; if so, its icon in the HUD flashes.
    bool IsActiveMod(ModType type, bool checkWQ) const;
    /// The same. `stats` are those of the mod, whether it acts or not.
    bool IsActiveMod(ModType type, Stats& stats, bool checkWQ) const;
    /// The first stat; 0 without such a mod.
    float GetActiveModStat(ModType type, bool checkWQ) const;
    bool IsEquipModAndGetModInfo(ModType type, int& id, int& level, bool checkWQ) const;
    /// The drone chosen for battles, from the inventory or else from a slot.
    std::optional<ModInventory> GetDroneUsingInBattle() const;
    /// The same, from the inventory only.
    std::optional<ModInventory> GetDroneInNormalBattle() const;
    /// The first drone in a slot.
    std::optional<ModInventory> GetDroneInWOpsBattle() const;

private:
    void ReceiveModUpgradeable(int modid, int modlevel);
    void ReceiveModLimitedTime(int modid, int modlevel);
    void TakeFromInventory(ModInventory& entry, int count);
    static bool IsOfType(int modid, ModType type);
    const ModSlot* SlotInBattle(ModType type, bool checkWQ) const;
};

}  // namespace game
