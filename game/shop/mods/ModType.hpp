#pragma once

namespace game {

/// What a weapon mod does.
enum class ModType {
    InstantReload = 1,
    MoreBullet,
    FreezeZombie,
    ExploseZombie,
    IncreaseReloadSpeed,
    IncreaseFirerate,
    PiercingThroughZombie,
    MoreDNAWhenKillZombie,
    MoreTotalDNA,
    MoreDNAWhenHeadKill,
    Companion,  ///< the drone
};

}  // namespace game
