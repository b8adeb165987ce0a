#pragma once

namespace engine {

/// The way in which a list runs: to the right, or down.
enum class Direction { Horizontal, Vertical };

}  // namespace engine
