#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct BossOnMapByLevelConfig {
    std::uint8_t level = 0;         ///< of the boss mission
    std::uint8_t levelPlayer = 0;   ///< needed before its point is shown
    std::uint8_t battleInfoID = 0;  ///< a row of `configBattle`

    static void Describe(ClassList<BossOnMapByLevelConfig>& it);
};

/// The boss battle that the world map offers at each boss level.
class ConfigBossOnMapByLevel : public KConfigDataTable<BossOnMapByLevelConfig> {
public:
    ConfigBossOnMapByLevel();

    /// None when there is no further boss.
    Row<BossOnMapByLevelConfig> GetConfigByLevel(std::uint8_t level) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
