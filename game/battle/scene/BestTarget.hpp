#pragma once

#include <optional>

#include "engine/core/Math.hpp"
#include "game/Game.hpp"

namespace game {

constexpr float MetresOfOneFrame = 0.5f;  ///< a target moves by less

/// The point that a player who understands the fight aims at: the nearest of all marks of weak points and of the heads
/// that can be hurt, where marks and a boss's servants count as nearer than they are. So does what was aimed at `last`.
std::optional<Vec3> BestTarget(const std::optional<Vec3>& last = {});

}  // namespace game
