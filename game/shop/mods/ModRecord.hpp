#pragma once

#include <string>
#include <vector>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"
#include "game/shop/mods/ModCategory.hpp"
#include "game/shop/mods/ModType.hpp"

namespace game {

/// One weapon mod. Its stat i at level L is `BaseStats[i] + UpgradeStat[i] * (L - 1)`.
struct ModRecord {
    int Id = 0;
    int NameId = 0;    ///< text id
    int DesId = 0;     ///< text id of the description, with a placeholder for each stat
    int Type = 0;      ///< a `ModType`
    int Category = 0;  ///< a `ModCategory`
    int MaxLevel = 0;
    std::string strBaseStat, strUpgradeStat;  ///< numbers joined by "|"
    std::string iconName;                     ///< also its name in rewards and analytics
    std::string none;

    std::vector<float> BaseStats, UpgradeStat;  ///< no columns; always equally long

    bool IsUpgradeable() const { return ModCategory{Category} == ModCategory::Upgradeable; }
    bool IsLimitedTime() const { return ModCategory{Category} == ModCategory::LimitedTime; }
    bool IsDrone() const { return ModType{Type} == ModType::Companion; }

    /// Reads the two lists of stats. A pair that lacks one of its numbers is left out.
    void ParseData();

    static void Describe(ClassList<ModRecord>& it);
};

}  // namespace game
