#pragma once

#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"
#include "game/seasons/gear/GearType.hpp"

namespace game {

/// One piece of PvP gear.
struct GearRecord {
    int gearId = 0;
    int gearTypeId = 0;   ///< `gearType` as a number
    int levelUnlock = 0;  ///< PvP level
    int priceMedal = 0, priceGold = 0;
    int gearPoint = 0;
    int nameId = 0;  ///< text id
    std::string iconName;
    std::string materialName;

    GearType gearType{};  ///< no column

    /// Fills the field that is no column.
    void ParseData() { gearType = static_cast<GearType>(gearTypeId); }

    static void Describe(ClassList<GearRecord>& it);
};

}  // namespace game
