#pragma once

#include <cstdint>
#include <string>

#include "game/config/guns/GunListTable.hpp"

namespace game {

/// The columns mean what those of `ItemConfig` mean.
struct ItemConfigSniper {
    int idItem = 0;
    int idName = 0;
    std::uint8_t levelUnlock = 0;
    std::string picName;
    std::uint16_t maxDMG = 0, maxACC = 0, maxCLIP = 0;
    std::uint16_t range = 0, stability = 0, zoomSight = 0, recoil = 0;
    bool shootType = false;
    int price = 0;
    std::uint8_t priceType = 0;
    int priceSale = 0;
    std::uint8_t isDefault = 0;
    int idDes = 0;
    int priceUnlock = 0;
    std::uint8_t priceTypeUnlock = 0;
    int timeReload = 0;
    int powerRate = 0;
    int totalPieces = 0;

    static void Describe(ClassList<ItemConfigSniper>& it);
};

/// A gun list of its own for sniper guns.
class ConfigWeaponSniper : public GunListTable<ItemConfigSniper> {
public:
    ConfigWeaponSniper();

private:
    void OnDataLoaded() override;
};

}  // namespace game
