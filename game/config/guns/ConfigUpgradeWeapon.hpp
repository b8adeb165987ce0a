#pragma once

#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The fighting numbers of the guns, one row for each.
class ConfigUpgradeWeapon : public KConfigDataTable<UpgradeWeaponRecord> {
public:
    ConfigUpgradeWeapon();

    Row<UpgradeWeaponRecord> GetConfigById(int idItem) const;

    // A gun grows by its parts: its row serves every level, and only the game-wide cap limits that.
    Row<UpgradeWeaponRecord> GetConfigByIdLevel(int idItem, int /*level*/) const { return GetConfigById(idItem); }
    int GetMaxLevelByIdConfig(int /*idItem*/) const { return 0; }
    int GetConfigLevelMaxById(int idItem) const;

    /// Damage in a minute of firing and reloading, times the gun's power factor. 0 for a gun that is not in the gun
    /// list.
    static float GetWeaponPower(const UpgradeWeaponRecord& gun);

private:
    void OnDataLoaded() override;
};

}  // namespace game
