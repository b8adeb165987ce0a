#pragma once

#include "engine/core/Static.hpp"

namespace engine {

/// Chinese characters are drawn a little differently in each region.
enum class Ideographs { Japanese, Korean, Simplified, Traditional };

/// Those that texts are laid out with from now on.
inline Static<Ideographs> ideographsInUse;

}  // namespace engine
