#pragma once

namespace game {

/// The advantages that can be taken into a battle. Their names are saved and sent to analytics.
enum class BoostItems {
    None = -1,
    NoLimitBullet,
    NeverReload,
    IncreaseDamage50,
    IncreaseFireSpeed30,
    DoubleGold,
    DoubleXP,
    DoubleFatalRate,
    NeverRepair,
    Count,
};

}  // namespace game
