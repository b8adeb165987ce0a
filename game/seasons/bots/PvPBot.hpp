#pragma once

#include <string>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "game/Game.hpp"
#include "game/seasons/arena/PlayerGearInfo.hpp"

namespace game {

struct PvPGearInfo {
    int gearId = 0;
    int gearLv = 0;
};

/// An opponent of a PvP fight, modelled on a player of the leaderboard or made up.
struct PvPBot {
    /// The picture names of the guns that serve when no other can.
    static constexpr std::string_view PlainRifle = "MP5", PlainShotgun = "M3S90";

    std::string aliasName;
    std::string country;
    int level = 0;
    std::string gun01{PlainRifle};  ///< by picture name, as the next
    int gun01Lv = 1;
    std::string gun02{PlainShotgun};
    int gun02Lv = 1;
    int numAidKits = 0;
    int numGrenades = 0;
    OrderedMap<GearType, PvPGearInfo> gearInfos;  ///< one piece of each type that is worn
    float accuracy = 1;                           ///< metres by which its first shots may miss
    float targetTime = 1;                         ///< seconds from one decision to the next
    float delayTime = 1;                          ///< seconds in a cover before the first
    int percent_avoid_continuous_run = 50;

    /// One who is about as far in PvP as the player, and has nothing yet.
    static PvPBot Named(std::string aliasName, std::string country);

    /// The piece that a type has already stays.
    void AddGearInfo(GearType type, const PvPGearInfo& gear) {
        if (!gearInfos.Has(type)) gearInfos.Set(type, gear);
    }
    /// Throws without a piece of that type.
    PlayerGearInfo GetGearInfo(GearType type) const {
        const PvPGearInfo& gear = gearInfos.At(type);
        return {type, gear.gearId, gear.gearLv};
    }

    float GetGearPoint() const;
    /// By the regions that unlock its guns, and their levels.
    float GetGunStrength() const;
};

}  // namespace game
