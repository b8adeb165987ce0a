#pragma once

namespace game {

/// The one row of "Config/PvP/ConfigBattlePvP", which every fight in the arena begins with.
inline constexpr int ArenaBattle = 2002;

}  // namespace game
