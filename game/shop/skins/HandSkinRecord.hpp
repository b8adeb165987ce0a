#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One glove with its bonuses. From `index` on, the columns mean what those of `WeaponSkinRecord` mean.
struct HandSkinRecord {
    int handID = 0;  ///< 0 is the bare hand
    std::string picName;
    std::string matName;  ///< its material, below "DataEvents/"
    int index = 0;
    std::uint16_t indexInShop = 0;
    int nameID = 0, hintID = 0;
    std::string detailID;  ///< a line may end in ":" and the code of a bonus column, whose value is then shown
    std::uint16_t numOfPart = 0;
    std::uint8_t inChallengeMode = 0;
    std::uint16_t clipSizeExt = 0;
    float criticalRateBonus = 0;
    std::uint8_t headShotRate = 0;
    std::string flashEffectColor;
    std::string bulletTrailColor;
    float fireRateBonus = 0;
    float accuracyRateBonus = 0;
    float iceBulletRate = 0;
    std::uint8_t freezeTime = 0;
    int headshotCashBonus = 0;
    std::uint8_t buffStarLevel = 0;
    std::uint8_t penetrateBonus = 0;
    float damageBonus = 0;

    /// Its bonuses, one a line.
    std::string GetDetailString() const;
    void PrintDebug() const;

    static void Describe(ClassList<HandSkinRecord>& it);
};

}  // namespace game
