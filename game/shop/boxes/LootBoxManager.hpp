#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/core/Event.hpp"
#include "engine/core/Row.hpp"
#include "game/config/offers/GameReward.hpp"
#include "game/config/offers/KLootBox.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/shop/LootBoxData.hpp"

namespace game {

class KLootBoxItemRateConfig;
class KLootBoxModLevelRateConfig;
class UserData;

/// Keeps the player's three slots of loot boxes, of which one unlocks at a time, and rolls what any box gives.
/// It stands beside the hub.
class LootBoxManager : public SingletonMono<LootBoxManager> {
public:
    Row<KLootBox> boxRecommandConfig;  ///< the box that World Ops offers at a discount; may be none
    Event<int, int> boxDataChanged;    ///< with the slot and its new state

    /// The profile, which holds the slots.
    static UserData& data();
    /// The server's time in whole seconds.
    static std::int64_t CurrentTime();
    /// The seconds that unlocking such a box takes.
    static int WaitOf(const KLootBox& box);
    /// None for an empty slot, and for a number that is no slot's.
    static Row<LootBoxData> BoxIn(int slot);
    /// Of the slot's wait, 0 or more; none unless its box is unlocking.
    static std::optional<std::int64_t> SecondsLeft(int slot);

    /// Puts a box into the lowest free slot. None, and the box is lost, when all are taken. It does not save.
    static Row<LootBoxData> AddLootBox(const KLootBox& box, bool readyforopen);
    /// The same with a box that is drawn for a battle that ended so; none when none is drawn.
    static Row<LootBoxData> RandomBox(KLootBox::Mode mode);
    /// Starts unlocking a box that may be started, and locks the other idle ones.
    static void ActiveBox(int slot);
    /// Once a second: makes the box ready whose wait is over.
    void UpdateLootBoxSlots();
    /// Whether `OpenBox` would open the slot. With `forceOpen` the box need not be ready.
    static bool CanOpenBox(int slot, bool forceOpen);
    /// Grants the box's rewards and empties its slot; empty when nothing was opened. Showing the rewards saves them.
    static std::vector<GameReward> OpenBox(int slot, bool forceOpen);
    /// Exchanges the boxes of an event that is over for ordinary ones, or drops them.
    static void ConvertUnknownBoxes();

    // ---- LootBoxManager_Rolls.cpp -----------------------------------------------------------------------------------

    /// A box's rate tables; may be none.
    static Row<KLootBoxItemRateConfig> GetKLootBoxItemRateConfig(int boxId);
    static Row<KLootBoxModLevelRateConfig> GetKLootBoxModLevelRateConfig(int boxId);
    /// Whether the box has its tables, and something in them. No other box may be sold or opened.
    static bool HasContents(const KLootBox& box);

    /// Rolls and grants a box's rewards: at most one drone, and no gun that the player owns; fewer when nothing else is
    /// left. The flags are for bought boxes, which count towards their sure drone and their sure gun.
    static std::vector<GameReward> OpenLootbox(const KLootBox& box, const KLootBoxItemRateConfig& itemRates,
                                               const KLootBoxModLevelRateConfig& levelRates, bool forceDrone,
                                               bool forceGun);
    /// The same by the box's own tables.
    static std::vector<GameReward> OpenLootbox(const KLootBox& box, bool forceDrone, bool forceGun);
    /// Draws one reward without granting it. None when the table has nothing that the player may get.
    static std::optional<GameReward> GetRewardOneRoll(const KLootBoxItemRateConfig& itemRates,
                                                      const KLootBoxModLevelRateConfig& levelRates,
                                                      bool havereceivedrone);

    static void Describe(ClassList<LootBoxManager>& it);

private:
    void OnCreate() override;
    void LogCheck(int slot, int state);
};

}  // namespace game
