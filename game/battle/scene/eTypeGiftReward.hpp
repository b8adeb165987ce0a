#pragma once

namespace game {

/// The kinds of gift that drop during a battle.
enum class eTypeGiftReward {
    GameMoney,
    PayMoney,
    Grenades,
    AidKit,
    Event,
    InfinityBulletLimited,
    NoReloadLimited,
    BoostDamage,
    BoostCritical,
    BoostFireRate,
    CrossbowPiece,
    CrossbowArrow,
    PvPMedal,
};

}  // namespace game
