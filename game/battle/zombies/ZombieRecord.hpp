#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "engine/core/Math.hpp"
#include "game/Game.hpp"

namespace game {

/// The numbers of one zombie. A battle multiplies hit points, armour and `rightAimBoss` by its health factor.
struct ZombieRecord {
    int zombieId = 0;
    std::uint16_t zombieType = 0;  ///< a `ZombieModel`
    std::string name;
    int totalHP = 0;
    int headHP = 0, bodyHP = 0, lArmHP = 0, rArmHP = 0, lLegHP = 0, rLegHP = 0;
    int damage = 0;  ///< of one attack
    int attackSpeed = 0;
    std::uint16_t hatId = 0, shieldId = 0;  ///< rows of `ConfigEquipment`; 0 = none
    std::string strLocalScale;              ///< "x;y;z"
    float giftPercent = 0;                  ///< chance of a gift at its death
    float moveSpeed = 0;
    int armor = 0;  ///< bosses have it
    float speedRegenArmor = 0;
    float rightAimBoss = 0;  ///< the damage that stops a boss's attack or what it throws

    Vec3 localScale;  ///< no column; zero when `strLocalScale` has fewer than three parts

    /// Fills the field that is no column. Throws when a part of the scale is no number.
    void ParseData();

    static void Describe(ClassList<ZombieRecord>& it);
};

}  // namespace game
