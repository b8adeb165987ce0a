#pragma once

#include <string>

#include "game/config/gear/ConfigUpgradeArmor.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// One kind of armour. Its levels are those of the registry's `configUpgradeArmor`.
struct ConfigPlayerArmorRecord {
    int ID = 0;
    std::string name;
    int price = 0;
    int iTypePrice = 0;
    int armor = 0;  ///< its value before any level
    std::string image;
    int treeUpgrade = 0;

    static Row<ConfigUpgradeArmorRecord> GetConfig(int curentlevel);
    static Row<ConfigUpgradeArmorRecord> GetInfoUpgradeArmor(int level) { return GetConfig(level); }
    static constexpr int GetMaxLevelUpgrade() { return ConfigUpgradeArmor::GetMaxLevel(); }

    /// The durability of the undamaged armour.
    int GetTotalArmor(int level) const;
    /// The price of mending it in full.
    int GoldRepair(int currentDurability, int level) const;
    /// Whether the player can pay the upgrade from `level`. Spends nothing; opens the not-enough dialog when money
    /// lacks.
    bool CanUpgrade(int level) const;

    static void Describe(ClassList<ConfigPlayerArmorRecord>& it);
};

/// The armours that the player can own.
class ConfigPlayerArmor : public KConfigDataTable<ConfigPlayerArmorRecord> {
public:
    ConfigPlayerArmor();

    Row<ConfigPlayerArmorRecord> GetConfigPlayerRecordByID(int ID) const;
    const Rows<ConfigPlayerArmorRecord>& GetAllConfigRecord() const { return records; }

private:
    void OnDataLoaded() override;
};

}  // namespace game
