#pragma once

#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/config/offers/GameReward.hpp"

namespace game {

struct ItemConfig;
struct ModRecord;

/// The row of what a reward is. None for a reward of the other kind, and for one that the tables lack.
Row<ModRecord> ModOf(const GameReward& reward);
Row<ItemConfig> GunOf(const GameReward& reward);

}  // namespace game
