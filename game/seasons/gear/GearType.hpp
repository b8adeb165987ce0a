#pragma once

namespace game {

/// Where a piece of PvP gear is worn.
enum class GearType { Head = 1, Shouder, Shirt, Trousers, Arms, Legs, Total };

}  // namespace game
