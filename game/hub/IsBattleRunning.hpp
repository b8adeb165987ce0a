#pragma once

#include "game/hub/ZSystem.hpp"

namespace game {

/// False while the battle loads, is paused or is over.
inline bool IsBattleRunning() { return ZSystem::instance()->gameCurState() == GameState::GAME_STATE_ACTION_PHRASE; }

}  // namespace game
