#pragma once

#include <string_view>

namespace game {

/// Seconds for which a wave's banner shows.
inline constexpr int AlertSeconds = 3;

/// Shows a red warning above the middle of the screen.
void ShowAlert(std::string_view text, int textSize, int seconds = AlertSeconds);

}  // namespace game
