#pragma once

#include <string_view>

#include "engine/core/Value.hpp"
#include "game/Game.hpp"

namespace standins {

using namespace game;

/// The members of a JSON file of the content. Throws when it is missing or damaged.
ValueMap ReadContent(std::string_view path);

}  // namespace standins
