#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigWeaponUpgradeEffectRecord {
    int idItem = 0;
    std::string picName;            ///< the group of paths that the effect follows
    std::uint16_t timeprocess = 0;  ///< length of the animation
    int finaleffectx = 0, finaleffecty = 0;
    int finaleffectscalex = 0, finaleffectscaley = 0, finaleffectscalez = 0;
    int smokeeffectx = 0, smokeeffecty = 0;
    int smokeeffectscalex = 0, smokeeffectscaley = 0, smokeeffectscalez = 0;

    static void Describe(ClassList<ConfigWeaponUpgradeEffectRecord>& it);
};

/// Where the shop's upgrade animation plays on each gun.
class ConfigWeaponUpgradeEffect : public KConfigDataTable<ConfigWeaponUpgradeEffectRecord> {
public:
    ConfigWeaponUpgradeEffect();

    Row<ConfigWeaponUpgradeEffectRecord> GetConfigByID(int itemid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
