#pragma once

namespace game {

/// `START` once a battle is set up, `END` from its result screen on.
enum class BattleState { NONE, START, END };

}  // namespace game
