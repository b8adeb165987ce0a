#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Value.hpp"
#include "game/Game.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/seasons/bots/PercentValue.hpp"
#include "game/seasons/bots/PvPBot.hpp"
#include "game/seasons/gear/GearType.hpp"

namespace game {

/// One way to arm a made-up opponent, and its chance.
struct BotGunRule {
    int percent = 0;
    int minRegion = 0;  ///< the lowest region whose guns it may carry; -1 for the region that the player is at
    int upgradedFrom = 0, upgradedTo = 0;  ///< the gun's level, both ends included

    /// Throws when the levels are no range.
    explicit BotGunRule(const Value& object);

    int GetLevelUpgrade() const;
};

/// How strong a made-up opponent is. Each list of rules is drawn from; what no rule covers has a plain default.
struct BotStrength {
    using Gun = std::pair<std::string, int>;  ///< its picture name and level

    std::vector<BotGunRule> gunRules;
    std::vector<PercentValue> gearRules;  ///< by how many levels its gear lags behind
    std::vector<PercentValue> aidKitRules, grenadeRules;

    BotStrength() = default;
    explicit BotStrength(const Value& object);

    /// A gun of that class: one that the player could have by now.
    Gun GetSpecGun(NewGunType gunType) const;
    /// One piece for each place. `gearIdx` is the tier that it comes from; levels begin anew after `levelReset` levels
    /// of PvP.
    OrderedMap<GearType, PvPGearInfo> GetGears(int playerLevelPvP, int gearIdx, int levelReset) const;
    int GetNumOfAidKits() const;
    int GetNumOfGrenades() const;
};

}  // namespace game
