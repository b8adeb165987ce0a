#pragma once

namespace game {

/// Whether a limb that the gun destroys drops or bursts.
enum class GunEffect { DropPart = 3, ExplosePart, CritDropPart, CritExplosePart };

}  // namespace game
