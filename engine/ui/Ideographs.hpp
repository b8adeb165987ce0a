#pragma once

#include "engine/core/Static.hpp"

namespace engine {

/// Chinese characters are drawn a little differently in each region.
enum class Ideographs { Japanese, Korean, Simplified, Traditional };

/// Says which of them texts are laid out with; none means the first.
inline Static<Ideographs (*)()> ideographsInUse;

}  // namespace engine
