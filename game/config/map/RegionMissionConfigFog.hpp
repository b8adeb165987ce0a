#pragma once

#include <string>

#include "engine/core/Class.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {

/// The air of one battle.
struct RegionMissionConfigFog {
    int BattleId = 0;
    std::string FogColor;  ///< hexadecimal
    float FogDensity = 0;  ///< of exponential fog
    std::string BGColor;   ///< hexadecimal

    Colour fogColor() const { return ZUtil::HexToColor(FogColor); }
    Colour bgColor() const { return ZUtil::HexToColor(BGColor); }

    static void Describe(ClassList<RegionMissionConfigFog>& it);
};

}  // namespace game
