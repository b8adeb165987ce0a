#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"

namespace game {

class BattleEquip;

/// The cell that shows one boost while it is chosen for the battle. A tap takes the boost back.
class EquippedBoostControl : public Component {
public:
    BoostItems boostItem = BoostItems::None;  ///< `None` while it is empty
    Ref<BattleEquip> battleEquip;

    void Init() { ResetBoost(); }
    /// Takes the boost, or `None`, and redraws.
    void Hold(BoostItems boost);
    void ResetBoost();
    void EquippedClick();

    static void Describe(ClassList<EquippedBoostControl>& it);
};

}  // namespace game
