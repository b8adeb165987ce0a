#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class BattleEquip;

/// The cell that shows the player's stock of one boost. A tap chooses the boost; a lasting one that is owned or on
/// trial is chosen whenever the cell appears.
class InventoryBoostControl : public Component {
public:
    BoostItems boostItem = BoostItems::None;
    Ref<BattleEquip> battleEquip;  ///< none until the screen's `Init`; until then the cell does nothing

    void Init();
    void InventoryClick();
    void ResetBoost();

    static void Describe(ClassList<InventoryBoostControl>& it);

private:
    void OnEnable() override;
    void OnFrame() override;
    void EndTimedTrial();

    Ref<Sprite> icon, iconInfinity;
    Ref<Label> iconX, numlbBoost, lbTimeTrial;
    std::string iconName;  ///< the template's sprite
};

/// Shows a count beside its item's icon, which is dimmed at 0.
void ShowItemCount(Sprite& icon, Label& label, const std::string& sprite, int count);

}  // namespace game
