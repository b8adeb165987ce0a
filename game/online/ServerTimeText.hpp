#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Date.hpp"
#include "game/Game.hpp"

namespace game {

/// How the game server writes its wall clock, which is that of `ServerZone`.
inline constexpr std::string_view ServerTimeFormat = "yyyy/MM/dd HH:mm:ss";
inline constexpr std::string_view ServerZone = "+07:00";

/// Without the double quotes that may stand around it.
std::string_view Unquoted(std::string_view text);

/// A time of the game server or of the outside service. With a zone it becomes the device's local time; without one
/// it is taken as it stands.
std::optional<Date> ParseTimeText(std::string_view text);

}  // namespace game
