#pragma once

namespace game {

/// How the last battle ended.
enum class PreviousBattleStatus { NONE, WIN, LOSE, CANCEL };

}  // namespace game
