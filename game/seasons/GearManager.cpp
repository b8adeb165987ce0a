/*
 * Looks up the points of a piece of gear; a level above the highest in the table counts as the
 * highest, and a missing row gives 0.
 */
#include "game/seasons/GearManager.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGearUpgrade.hpp"

namespace game {

int GearManager::GetGearPoint(int id, int level) const {
    const Row<ConfigGearUpgrade> levels = ConfigManager::instance()->configGearUpgrade();
    const Row<GearUpgradeRecord> row = levels->GetConfigByIdAndLevel(id, std::min(level, levels->GetMaxLevel(id)));
    return row ? row->gearPoint : 0;
}

}  // namespace game
