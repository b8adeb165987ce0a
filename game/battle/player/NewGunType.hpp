#pragma once

namespace game {

/// The classes of guns, as missions demand them and the shop lists them.
enum class NewGunType { Unknown = -1, HandGun, Riffle, ShotGun, Total };

}  // namespace game
