#pragma once

#include "engine/core/Date.hpp"
#include "game/Game.hpp"

namespace game {

/// Whether an event's countdown warns by its colour: in the last three days.
constexpr bool IsNearItsEnd(Duration left) {
    return left < Duration{3 * Duration::StepsPerDay + Duration::StepsPerSecond};
}

}  // namespace game
