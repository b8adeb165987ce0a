#pragma once

namespace game {

/// What the player did last. Hats and shields give way to the grenade launcher alone.
enum class LastAction { None, FireNormal, FireShotGun, FireMGL, FireAIM, Grenade, Revive, FireLighting };

}  // namespace game
