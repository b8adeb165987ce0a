#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigRecommendGunRecord {
    int id = 0;
    int regionId = 0;
    int missionType = 0;  ///< a `RegionMissionType`
    int missionId = 0;
    std::string gunImage;  ///< `picName` of the gun
    int priceType = 0;     ///< a `PriceType`
    float offerRate1 = 0;  ///< discount in percent
    float offerRate2 = 0;  ///< the one for a player who can afford the first

    static void Describe(ClassList<ConfigRecommendGunRecord>& it);
};

/// The guns that are offered once after certain region missions.
class ConfigRecommendGun : public KConfigDataTable<ConfigRecommendGunRecord> {
public:
    ConfigRecommendGun();
};

}  // namespace game
