#pragma once

#include <string_view>

#include "game/Game.hpp"

namespace engine {
class Sprite;
}

namespace game {

/// Shows a country's flag by its code: nothing while the flags are not there, or for a code without one.
void ShowFlag(Sprite& flag, std::string_view country);

}  // namespace game
