#include "game/seasons/gear/GearManager.hpp"

#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/gear/ConfigGearUpgrade.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

void GearManager::InitFirstGearForUser() {
    constexpr int FirstPieces = 6;
    if (!Profile().gearInventory.IsEmpty()) return;
    const Row<ConfigGear> gear = ConfigManager::instance()->configGear();
    for (int position = 0; position < std::min(FirstPieces, gear->count()); ++position) {
        const GearRecord& piece = *gear->RowAt(position);
        Profile().gearInventory.Set(piece.gearId, 1);
        Profile().gearEquiped.Set(piece.gearTypeId, piece.gearId);
    }
}

int GearManager::GetGearPoint(int id, int level) const {
    const Row<ConfigGearUpgrade> levels = ConfigManager::instance()->configGearUpgrade();
    const Row<GearUpgradeRecord> row = levels->GetConfigByIdAndLevel(id, std::min(level, levels->GetMaxLevel(id)));
    return row ? row->gearPoint : 0;
}

int GearManager::GetTotalGearPoint() const {
    int points = 0;
    for (const auto& [place, id] : Profile().gearEquiped) {
        const int* level = Profile().gearInventory.Find(id);
        points += level ? GetGearPoint(id, *level) : 0;
    }
    return points;
}

void GearManager::UserBuyGear(int gearid) {
    if (Profile().gearInventory.Has(gearid)) return;
    Profile().gearInventory.Set(gearid, 1);
    ZSystem::instance()->SaveChange();
}

void GearManager::UpgradeGear(int gearid) {
    int* level = Profile().gearInventory.Find(gearid);
    if (!level) return;
    ++*level;
    ZSystem::instance()->SaveChange();
}

int GearManager::GetPriceUpgrade(int gearid, int level) const {
    const Row<GearUpgradeRecord> row =
        ConfigManager::instance()->configGearUpgrade()->GetConfigByIdAndLevel(gearid, level);
    return row ? row->priceMedal : 0;
}

void GearManager::EquipGear(GearType type, int id) {
    Profile().gearEquiped.Set(static_cast<int>(type), id);
    ZSystem::instance()->MarkChanged();
}

}  // namespace game
