#pragma once

#include <optional>
#include <utility>

#include "engine/core/Date.hpp"
#include "game/Game.hpp"

namespace game {

/// Tells a countdown when to write its text anew, so that the frames in between cost nothing.
class SecondWatch {
public:
    /// Whether the whole seconds differ from those of the last call; true at the first.
    bool HasChanged(Duration left) { return std::exchange(seconds, left.WholeSeconds()) != left.WholeSeconds(); }

private:
    std::optional<std::int64_t> seconds;
};

}  // namespace game
