#pragma once

#include <vector>

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"
#include "game/Game.hpp"

namespace engine {
class Grid;
}  // namespace engine

namespace game {

class BattleChestSlot;
class BattleChestUnlock;
class LootBoxEntry;

/// The bar with the player's three slots and the way to the loot-box shop. A screen nests its template,
/// "Prefab/UI/LootBoxShop/BattleChestBar".
class BattleChestUI : public Component {
public:
    static inline Static<Ref<BattleChestUI>> instance;  ///< the bar that was shown last; may be none

    Ref<BattleChestUnlock> battleChestUnlock;

    /// Shows the slots as they stand. A new player's first sight of them brings a box.
    void Refresh();
    /// For changes from outside: refreshes the bar and closes its popup, if a bar is on the screen.
    static void RefreshIfShown();
    /// Opens the slot's box before the player. `LootBoxManager::CanOpenBox` must hold.
    void OpenSlot(int slot, bool forceOpen);

    static void Describe(ClassList<BattleChestUI>& it);

private:
    void OnEnable() override;
    void Init();

    Ref<Grid> battleChestSlots;
    Held<Template> battleChestSlot_Template;
    Ref<LootBoxEntry> shopEntry;
    std::vector<Ref<BattleChestSlot>> views;
};

}  // namespace game
