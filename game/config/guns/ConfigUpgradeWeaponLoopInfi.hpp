#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct UpgradeWeaponLoopInfiRecord {
    std::uint8_t idItem = 0;
    int price = 0;
    int damage = 0;
    int param1 = 0, param2 = 0;
    std::uint8_t param3 = 0, param4 = 0;
    int shotsToFullHeat = 0;
    int coolDownPriceFullHeat = 0;

    static void Describe(ClassList<UpgradeWeaponLoopInfiRecord>& it);
};

/// What each further level adds to a gun. No file feeds it.
class ConfigUpgradeWeaponLoopInfi : public KConfigDataTable<UpgradeWeaponLoopInfiRecord> {
public:
    ConfigUpgradeWeaponLoopInfi();

    Row<UpgradeWeaponLoopInfiRecord> GetConfigByID(int idItem) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
