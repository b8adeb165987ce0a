#pragma once

#include "game/missions/result/RewardRules.hpp"

// The pictures of the result screen's reward items.

namespace engine {
class Sprite;
}

namespace game {

class EndBattleItemAlignment;

/// For an item of the row of drops. Some kinds keep the template's picture.
void DressDrop(Sprite& icon, const Reward& reward);

/// For an item of the row of all that was paid.
void DressTotal(EndBattleItemAlignment& item, const Reward& reward);

}  // namespace game
