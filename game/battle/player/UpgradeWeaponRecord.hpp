#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"
#include "game/battle/player/eTypeTarget.hpp"

namespace game {

/// The fighting numbers of one gun before its parts are upgraded. A column ending in _PvP holds in the arena.
struct UpgradeWeaponRecord {
    std::uint8_t idItem = 0;  ///< the gun
    int level = 0;
    int lockUpByRank = 0;            ///< player level needed to upgrade the gun
    int damage = 0, damage_PvP = 0;  ///< of one bullet
    std::uint16_t maxClip = 0, maxClip_PvP = 0;
    int price = 0;                                 ///< of a level of the whole gun
    std::uint8_t priceType = 0;                    ///< a `PriceType`
    std::uint16_t fireRate = 0, fireRate_PvP = 0;  ///< milliseconds between shots
    float radius = 0, radius_PvP = 0;              ///< largest spread
    float radiusCast = 0, radiusCast_PvP = 0;      ///< thickness of a shot in the hit test
    std::uint8_t gunType = 0;                      ///< a `GunType`
    std::uint8_t gunEffect = 0;                    ///< a `GunEffect`
    std::uint8_t angle = 0;                        ///< degrees that a pellet or an aimed shot may stray
    std::uint8_t bulletCount = 0;                  ///< pellets or targets of one shot
    std::uint8_t dameTaken = 0;                    ///< read when a zombie loses a limb
    std::uint8_t fatalPercent = 0;                 ///< chance of a critical hit, which does double damage
    std::string progressShow;                      ///< the shop's bars, each "base:added:remaining", joined by ";"
    std::uint16_t ammoPrice = 0;                   ///< of one pack
    std::uint8_t ammoPriceType = 0;                ///< a `PriceType`
    std::uint8_t alphaUpRadius = 0;                ///< how fast firing widens the spread
    std::uint8_t alphaDownRadius = 0, alphaDownRadius_PvP = 0;  ///< how fast it recovers: the stability
    bool canHoldBtnToFire = false;
    std::uint8_t penetrateLimit = 0;   ///< targets that one shot passes
    bool armorPiercing = false;        ///< shots pass shields and armour
    float trailSize = 0;               ///< 0 draws no trail
    int ragdollPercent = 0;            ///< chance that a killed zombie falls as a ragdoll
    std::uint8_t ragdollDistance = 0;  ///< and up to which distance
    float ragdollForce = 0;

    // The crosshair; sprite 255 leaves a piece as it is.
    eTypeTarget typeTarget = eTypeTarget::FiveUp;
    std::uint8_t spriteCenter = 0, spriteUp = 0, upLocalY = 0, spriteUpRight = 0, upRightLocalY = 0;

    int shotsToFullHeat = 0;
    std::uint32_t coolDownPriceFullHeat = 0;  ///< of cooling down at once
    int coolDownSecondsFullHeat = 0;
    std::string DamageDesOH;  ///< "heat percent:damage percent" by rising heat, joined by ";"
    float instantKillOnHeadRate = 0, instantKillOnBodyRate = 0;                       ///< chances, 0 to 1
    float iceBulletRate = 0;                                                          ///< chance to freeze, 0 to 1
    float arrowVelocity = 0, arrowSpeedRatio = 0, arrowSize = 0, arrowTrailSize = 0;  ///< the bolt of a crossbow

    // The columns after the worn skin and glove, the boosts and the mods. Each call looks those up anew.
    std::uint16_t clipSize() const;
    std::uint8_t riticalRate() const;  ///< of `fatalPercent`
    std::uint16_t fire_Rate() const;
    float radius_() const;
    float radius_Cast() const { return radiusCast; }
    int damage_() const;
    int penetrateLimit_() const;
    float iceBulletRate_() const;

    UpgradeWeaponRecord Clone() const { return *this; }

    static void Describe(ClassList<UpgradeWeaponRecord>& it);
};

}  // namespace game
