#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One skin of a gun with its bonuses. Rates and bonuses are fractions (0.1 is 10 %) unless said otherwise.
struct WeaponSkinRecord {
    std::string picName;               ///< of the gun
    int index = 0;                     ///< within the gun; 0 is its own look
    std::uint16_t indexInShop = 0;     ///< from 100 a challenge skin, from 200 of a starter pack, from 300 of an event
    int nameID = 0, hintID = 0;        ///< text ids
    std::string detailID;              ///< lines of "colour:text id", joined by ";"
    std::uint16_t numOfPart = 0;       ///< pieces that unlock it
    std::uint8_t inChallengeMode = 0;  ///< 1: listed only while the challenge mode is open
    std::uint16_t clipSizeExt = 0;     ///< bullets added to the clip
    float criticalRateBonus = 0;
    std::uint8_t headShotRate = 0;                   ///< percent
    std::string flashEffectColor, bulletTrailColor;  ///< colours joined by "|"; each shot picks one
    float fireRateBonus = 0;
    float accuracyRateBonus = 0;
    float iceBulletRate = 0;
    std::uint8_t freezeTime = 0;  ///< seconds
    int headshotCashBonus = 0;
    std::uint8_t buffStarLevel = 0;   ///< levels added to the gun
    std::uint8_t penetrateBonus = 0;  ///< targets added to a shot
    float damageBonus = 0;

    static void Describe(ClassList<WeaponSkinRecord>& it);
};

}  // namespace game
