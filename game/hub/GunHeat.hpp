#pragma once

#include <cstdint>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace game {

struct UpgradeWeaponRecord;

/// How hot a gun is, and what its repair costs. The profile keeps the time at which a gun is cool again. Nothing heats
/// one. `ZSystem::GetOverHeatLevel` tells the damage that a heat leaves.
struct GunHeat {
    Row<UpgradeWeaponRecord> gun;  ///< at the player's level; none for an unknown gun, which is cool
    std::int64_t secondsUntilCool = 0;

    /// A heat is held to a full one, which it would pass when the clock was set back.
    static GunHeat Of(int gunId);

    /// 0 is cool and 1 full heat. A gun that needs no time to cool is always cool.
    float Share() const;
    /// In cash: each tenth of the heat that has begun costs a tenth of the full price.
    int RepairPrice() const;

    /// Takes the price and cools the gun. False when it has cooled by itself, and when the player lacks the money and
    /// is offered some.
    static bool Repair(int gunId, int price);
};

}  // namespace game
