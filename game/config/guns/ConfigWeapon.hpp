#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/battle/player/NewGunType.hpp"
#include "game/config/guns/GunListTable.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/shop/guns/GunStats.hpp"

namespace game {

/// The list of all guns, from the weakest to the strongest.
class ConfigWeapon : public GunListTable<ItemConfig> {
public:
    ConfigWeapon();

    /// -1 for an unknown gun.
    int GetLevelUnlockByID(int gunid) const;
    /// 1 for an unknown gun.
    int GetRegionIdBySpecGunName(std::string_view picName) const;

    /// The guns that a region unlocks: all ids, or the picture names of one class.
    std::vector<int> GetAllGunIdByRegion(int regionID) const;
    std::vector<std::string> GetSpecGunNameByRegion(int regionID, NewGunType gunType) const;

    /// By what share a stat's bar in the shop is longer than the gun's highest value; 0 unless the gun has all five.
    static float GetFakeAttribute(int gunid, GunStats attribute);

private:
    void OnDataLoaded() override;
};

}  // namespace game
