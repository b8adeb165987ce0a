#pragma once

namespace game {

/// The level of detail chosen for zombies.
enum class ZombieQuality { None, High, Mid, Low };

}  // namespace game
