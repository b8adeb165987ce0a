#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One gun as the shop sells it. Its fighting numbers are an `UpgradeWeaponRecord`.
struct ItemConfig {
    int idItem = 0;
    int idName = 0;                   ///< text id
    std::int16_t levelUnlock = 0;     ///< the region that unlocks it; below 0 it can only be crafted
    std::string picName;              ///< its second key: skins, offers, rewards and downloads name the gun by it
    std::int16_t gunType = 0;         ///< a `NewGunType`
    std::string fakeAttributes;       ///< room left in the shop's bars, by `GunStats`, joined by "|"
    std::int16_t gunTypeSpecial = 0;  ///< 0 ordinary; 2 and 3 are guns of World Ops
    std::uint16_t range = 0;
    std::uint16_t stability = 0;
    std::uint16_t zoomSight = 0;
    std::uint16_t recoil = 0;
    bool shootType = false;
    int price = 0;
    std::uint8_t priceType = 0;  ///< a `PriceType`
    int priceSale = 0;           ///< the price while the gun is on sale
    std::uint8_t isDefault = 0;  ///< not 0: a new player has it
    int idDes = 0;               ///< text id of the description
    int priceUnlock = 0;
    std::uint8_t priceTypeUnlock = 0;  ///< a `PriceType`
    int timeReload = 0;                ///< milliseconds
    int powerRate = 0;                 ///< factor of the gun's power, in thousandths
    std::string animName;              ///< key of its row in `ConfigWeaponAnim`
    std::string materialName;
    std::string prefabName;  ///< template of the model in battle

    std::string prefab3DUIName;  ///< no column: template of the model in the shop

    /// Fills the field that is no column.
    void Init() { prefab3DUIName = prefabName + "_UI"; }

    static void Describe(ClassList<ItemConfig>& it);
};

}  // namespace game
