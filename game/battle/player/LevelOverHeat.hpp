#pragma once

namespace game {

/// The heat band of a gun, coolest first.
enum class LevelOverHeat { Level1, Level2, Level3, Level4 };

}  // namespace game
