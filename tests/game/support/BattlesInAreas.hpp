#pragma once

#include <vector>

#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

/// An empty world map whose first battles stand in these areas; all later ones stand in area 0.
inline void PutBattlesInAreas(ZSystem& hub, const std::vector<int>& areas) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    for (int battle = 1; const int area : areas) {
        const auto position = static_cast<std::uint8_t>(battle + 1);
        tables->configPosition()->GetConfigByID(position)->Pos = static_cast<std::uint8_t>(area * 10 + battle);
        tables->configBattle()->GetConfigByID(battle++)->idPosition = position;
    }
    hub.userData->dicMission.Clear();
    hub.userData->curIndexMission = 0;
}

inline std::vector<int> BattlesOnMap(const ZSystem& hub) {
    std::vector<int> battles;
    for (const auto& [position, mission] : hub.userData->dicMission) battles.push_back(mission.battleInfoID);
    return battles;
}

}  // namespace game
