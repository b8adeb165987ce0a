#pragma once

namespace game {

/// The shares of their speed at which the battle lets zombies move.
namespace ZombiePace {
inline constexpr float Frozen = 0;
inline constexpr float Tutorial = 0.01f;
inline constexpr float Rage = 0.02f;
}  // namespace ZombiePace

}  // namespace game
