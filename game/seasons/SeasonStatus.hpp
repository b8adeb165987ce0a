#pragma once

namespace game {

/// How a season of World Ops or PvP stands, as far as the server has told.
enum class SeasonStatus { Offline, Active, Comingsoon, CheckingStatus, End };

}  // namespace game
