#pragma once

#include <string>

#include "engine/assets/Image.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

/// Draws the scene as it stands, without a window and at the device's screen size, and writes it to
/// build/pictures/<name>.png for people to look at. Widgets are laid out by a frame: run one first.
Held<Image> DrawPicture(const std::string& name);

/// Whether red, green and blue each differ by at most `tolerance`.
bool LooksLike(const Colour& seen, const Colour& expected, float tolerance = 0.03f);

/// The colour at a point of the screen, given in the UI's units.
Colour ColourAt(const Image& picture, const Vec2& units);

/// The share, 0 to 1, of a rectangle in the UI's units that looks like this colour.
float ShareOfColour(const Image& picture, const Rect& units, const Colour& colour, float tolerance = 0.03f);

}  // namespace engine
