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

/// Whether the boost is owned for good once it is held, and can be lent as a trial. The others are used up.
constexpr bool IsLasting(BoostItems boost) {
    using enum BoostItems;
    return boost == NoLimitBullet || boost == NeverReload || boost == DoubleGold || boost == NeverRepair;
}

}  // namespace game
