#pragma once

namespace game {

/// Where a zombie stands in one life.
enum class ZombieLivingState {
    ZOMBIE_DESPAWNED,  ///< in the pool
    ZOMBIE_INITIALIZING,
    ZOMBIE_INIT_PENDING,  ///< half set up and parked, until the battle starts it
    ZOMBIE_INITIALIZED,
    ZOMBIE_LIVING,
    ZOMBIE_DYING,
    ZOMBIE_CORPSE,  ///< it has left the battle, but its body stays
};

}  // namespace game
