#include "game/seasons/bots/PvPBot.hpp"

#include <algorithm>

#include "engine/core/Random.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/gear/GearManager.hpp"

namespace game {

PvPBot PvPBot::Named(std::string aliasName, std::string country) {
    const int level = ZSystem::instance()->level_pvp() + Random::Shared().Between(-1, 1);
    const int highest = ConfigManager::instance()->configLevelPvP()->GetMaxLevel();
    return {.aliasName = std::move(aliasName),
            .country = std::move(country),
            .level = std::min(std::max(level, 1), highest)};
}

float PvPBot::GetGearPoint() const {
    float points = 0;
    for (const auto& [type, gear] : gearInfos)
        points += static_cast<float>(GearManager::Instance().GetGearPoint(gear.gearId, gear.gearLv));
    return points;
}

float PvPBot::GetGunStrength() const {
    constexpr float RegionsOfLevel = 0.2f;
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    return static_cast<float>(guns->GetRegionIdBySpecGunName(gun01) + guns->GetRegionIdBySpecGunName(gun02)) +
           RegionsOfLevel * static_cast<float>(gun01Lv + gun02Lv);
}

}  // namespace game
