#include <algorithm>

#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

Row<ModRecord> RecordOfMod(int modId) { return ConfigManager::instance()->configMod()->GetModConfigById(modId); }

bool IsModOfType(int modId, ModType type) {
    const Row<ModRecord> mod = RecordOfMod(modId);
    return mod && ModType{mod->Type} == type;
}

bool HoldsModOfType(const ModSlot& slot, ModType type) {
    return slot.slotstatus == SlotStatus::Equip && IsModOfType(slot.modid, type);
}

ModManager::Stats StatsIn(const ModSlot& slot) {
    const Row<ModRecord> mod = RecordOfMod(slot.modid);
    const float upgrades = std::trunc(slot.modlevel - 1);
    ModManager::Stats stats{};
    for (std::size_t stat = 0; stat < std::min(stats.size(), mod->BaseStats.size()); ++stat)
        stats[stat] = mod->BaseStats[stat] + upgrades * mod->UpgradeStat[stat];
    return stats;
}

}  // namespace

bool ModManager::IsWorldOpsBattle() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && hub->missiontype == MissionType::RegionMission &&
           hub->GetCurRegionMissionType() == RegionMissionType::WorldOps;
}

const ModSlot* ModManager::SlotInBattle(ModType type, bool checkWQ) const {
    if (checkWQ && !IsWorldOpsBattle()) return nullptr;
    for (const ModSlot& slot : modSlots)
        if (HoldsModOfType(slot, type)) return &slot;
    return nullptr;
}

bool ModManager::IsActiveMod(ModType type, bool checkWQ) const {
    Stats stats;
    return IsActiveMod(type, stats, checkWQ);
}

bool ModManager::IsActiveMod(ModType type, Stats& stats, bool checkWQ) const {
    const ModSlot* slot = SlotInBattle(type, checkWQ);
    stats = slot ? StatsIn(*slot) : Stats{};
    if (!slot || static_cast<float>(Random::Shared().Below(100)) >= stats[0]) return false;
    if (const Ref<MainUIEvent> hud = Hud()) hud->PlayModActiveEffect(type);
    return true;
}

float ModManager::GetActiveModStat(ModType type, bool checkWQ) const {
    const ModSlot* slot = SlotInBattle(type, checkWQ);
    return slot ? StatsIn(*slot)[0] : 0;
}

bool ModManager::IsEquipModAndGetModInfo(ModType type, int& id, int& level, bool checkWQ) const {
    const ModSlot* slot = SlotInBattle(type, checkWQ);
    id = slot ? slot->modid : 0;
    level = slot ? Whole(slot->modlevel) : 0;
    return slot != nullptr;
}

std::optional<ModInventory> ModManager::GetDroneUsingInBattle() const {
    const int chosen = ZSystem::instance()->userData->droneinbattle;
    if (!IsModOfType(chosen, ModType::Companion)) return std::nullopt;
    for (const ModInventory& mod : modInventoryData)
        if (mod.modID == chosen) return mod;
    for (const ModSlot& slot : modSlots)
        if (slot.slotstatus == SlotStatus::Equip && slot.modid == chosen)
            return ModInventory{.modID = chosen, .level = slot.modlevel};
    return std::nullopt;
}

}  // namespace game
