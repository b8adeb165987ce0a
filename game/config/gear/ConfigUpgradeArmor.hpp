#pragma once

#include <cstdint>
#include <limits>

#include "engine/core/OrderedMap.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigUpgradeArmorRecord {
    int level = 0;
    std::uint8_t treeUpgrade = 0;
    int valueArmor = 0;          ///< added to the armour's own value
    int percentReduce = 0;       ///< of each hit, the share that the armour takes
    std::uint8_t priceType = 0;  ///< 0 game money, 1 pay money
    int price = 0;               ///< of the upgrade from this level

    static void Describe(ClassList<ConfigUpgradeArmorRecord>& it);
};

/// The levels that all armours share. They have no end: past the last row, each adds what the row of level 0 says.
class ConfigUpgradeArmor : public KConfigDataTable<ConfigUpgradeArmorRecord> {
public:
    ConfigUpgradeArmor();

    /// The same record each time. None only when the table is empty or has gaps.
    Row<ConfigUpgradeArmorRecord> GetConfig(int level);

    bool ContainsLevel(int /*level*/) const { return true; }
    static constexpr int GetMaxLevel() { return std::numeric_limits<int>::max(); }

private:
    void OnDataLoaded() override;

    Row<ConfigUpgradeArmorRecord> configLoop;  ///< the row of level 0, taken out of the records; may be none
    OrderedMap<int, ConfigUpgradeArmorRecord> furtherLevels;
};

}  // namespace game
