#pragma once

namespace game {

/// The difficulty of a challenge mission.
enum class ChallengeDif { Easy = 1, Normal, Hard, NightMare };

}  // namespace game
