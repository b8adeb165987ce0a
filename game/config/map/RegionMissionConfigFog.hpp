#pragma once

#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// The air of one battle.
struct RegionMissionConfigFog {
    int BattleId = 0;
    std::string FogColor;  ///< hexadecimal
    float FogDensity = 0;  ///< of exponential fog
    std::string BGColor;   ///< hexadecimal

    static void Describe(ClassList<RegionMissionConfigFog>& it);
};

}  // namespace game
