#pragma once

namespace game {

/// What an object is that bursts when it is shot.
enum class eTypeDynamicObject { Gift, FuelTank, LiquidNitrogen, EventObject };

}  // namespace game
