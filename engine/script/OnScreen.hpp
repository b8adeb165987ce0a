#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Math.hpp"
#include "engine/ui/Rect.hpp"

// What a player finds on the screen, by path. "Shop/Buy" means each active object named Buy that stands anywhere
// below one named Shop; the ending of a copy's name may be left out. Hidden screens often have the same names as the
// one in front, so of several the one counts that can be seen or pressed.

namespace engine {

/// Whether a widget at or below the object can be seen.
bool IsOnScreen(std::string_view path);

/// What the first label at or below the object shows; none when no such label can be seen.
std::optional<std::string> TextOnScreen(std::string_view path);

/// Where in the world the nearest such object stands that has a component; none when there is none.
std::optional<Vec3> NearestPlaceOf(std::string_view path, const Vec3& from);

struct PressPlace {
    std::optional<Vec2> units;  ///< where a finger meets the object's touch area
    std::string obstacle;       ///< else, why none does
};
PressPlace FindPressPlace(std::string_view path);

/// All of the object's touch area, in units, also what a list cuts off; none when nobody could press it.
std::optional<Rect> TouchAreaOnScreen(std::string_view path);

}  // namespace engine
