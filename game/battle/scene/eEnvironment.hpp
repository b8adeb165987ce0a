#pragma once

namespace game {

/// The things in a battle scene that burst when they are shot.
enum class eEnvironment { FuelTank, LiquidNitrogen, EventObject };

}  // namespace game
