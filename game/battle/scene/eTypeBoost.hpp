#pragma once

namespace game {

/// Which boost a reward of the kind `Boost` gives: the reward's `value`.
enum class eTypeBoost { Damage, Critical, FireRate, NoReloadLimited, InfityBulletLimited };

}  // namespace game
