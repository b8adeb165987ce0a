#pragma once

namespace game {

/// The stats that the shop shows of a gun; `Total` is their number.
enum class GunStats { Damage, FireRate, Accuracy, Stability, ClipSize, Total };

}  // namespace game
