#pragma once

namespace game {

/// How the shots of a gun are resolved.
enum class GunType {
    Unknown,
    Normal,
    ShotGun,
    AutoAim,
    MiniGun,
    MiniGrenades,
    Lightning,
    ShockWave,
    Flame,
    Sniper,
    Crossbow,
};

}  // namespace game
