#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The screen before a battle, on which the player chooses guns and boosts.
class BattleEquip : public Component {
public:
    void OnPlayClick() { PENDING("starts the chosen battle"); }
};

}  // namespace game
