#pragma once

#include "engine/core/OrderedMap.hpp"
#include "game/battle/player/PartInfosPerGun.hpp"
#include "game/framework/KConfigDataTable.hpp"
#include "game/shop/guns/GunPart.hpp"

namespace game {

/// Every level of every part of every gun.
class ConfigGunParts : public KConfigDataTable<GunPart> {
public:
    ConfigGunParts();

    /// Never none, and the same object each time; a gun without rows has no parts.
    Row<PartInfosPerGun> GetPartInfosByGunId(int gun_id);

private:
    void OnDataLoaded() override;

    OrderedMap<int, PartInfosPerGun> partsByGun;  ///< of the guns asked for so far
};

}  // namespace game
