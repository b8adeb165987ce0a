#pragma once

namespace game {

/// The kind of a mission that is started from a region.
enum class RegionMissionType { None = -1, Main, Special, Farm, Trial, WorldOps, PvP };

}  // namespace game
