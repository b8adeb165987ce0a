#pragma once

namespace game {

/// The parts of a gun that can be upgraded; `Total` is their number.
enum class GunPartType { Muzzle, Ammo, Body, Grip, Magazine, Barrel, Total };

}  // namespace game
