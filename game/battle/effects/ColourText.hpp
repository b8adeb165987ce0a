#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "engine/core/Math.hpp"
#include "game/Game.hpp"

namespace game {

/// A colour as the skin tables write it: "red:green:blue:alpha", each from 0 to 255. None for any other text.
std::optional<Colour> ParseColourText(std::string_view text);

/// The colour of the text if it is one, else that of the palette if it has the index.
std::optional<Colour> ChosenColour(std::string_view text, std::span<const Colour> palette, int index);

}  // namespace game
