#include <algorithm>

#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigModDrone.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/ModRecord.hpp"

namespace game {
namespace {

float StatAtLevel(const ModRecord& mod, std::size_t stat, float level) {
    return mod.BaseStats[stat] + std::trunc(level - 1) * mod.UpgradeStat[stat];
}

ModManager::Stats StatsIn(const ModSlot& slot) {
    const Row<ModRecord> mod = ModManager::RecordOf(slot.modid);
    ModManager::Stats stats{};
    for (std::size_t stat = 0; stat < std::min(stats.size(), mod->BaseStats.size()); ++stat)
        stats[stat] = StatAtLevel(*mod, stat, slot.modlevel);
    return stats;
}

int ChosenDroneId() { return Profile().droneinbattle; }

}  // namespace

std::vector<float> ModManager::GetModStats(int modid, float modlevel) {
    const Row<ModRecord> mod = RecordOf(modid);
    std::vector<float> stats(mod ? mod->BaseStats.size() : 0);
    for (std::size_t stat = 0; stat < stats.size(); ++stat) stats[stat] = StatAtLevel(*mod, stat, modlevel);
    return stats;
}

std::vector<float> ModManager::GetDroneStats(int droneid, int dronelevel) {
    const Row<ModDroneRecord> drone =
        ConfigManager::instance()->configModDrone()->GetModConfigByIdLevel(droneid, dronelevel);
    if (!drone) return {0, 0};
    return {static_cast<float>(drone->damage), static_cast<float>(drone->clipSize)};
}

bool ModManager::IsWorldOpsBattle() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && hub->missiontype == MissionType::RegionMission &&
           hub->GetCurRegionMissionType() == RegionMissionType::WorldOps;
}

const ModSlot* ModManager::SlotInBattle(ModType type, bool checkWQ) const {
    if (checkWQ && !IsWorldOpsBattle()) return nullptr;
    for (const ModSlot& slot : modSlots)
        if (slot.IsEquipped() && IsOfType(slot.modid, type)) return &slot;
    return nullptr;
}

bool ModManager::IsEquipModAndGetModStat(ModType type, Stats& stats) const {
    const ModSlot* slot = SlotInBattle(type, false);
    stats = slot ? StatsIn(*slot) : Stats{};
    return slot != nullptr;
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
    if (const std::optional<ModInventory> drone = GetDroneInNormalBattle()) return drone;
    for (const ModSlot& slot : modSlots)
        if (slot.IsEquipped() && slot.modid == ChosenDroneId() && IsOfType(slot.modid, ModType::Companion))
            return slot.AsEntry();
    return std::nullopt;
}

std::optional<ModInventory> ModManager::GetDroneInNormalBattle() const {
    for (const ModInventory& mod : modInventoryData)
        if (mod.modID == ChosenDroneId() && IsOfType(mod.modID, ModType::Companion)) return mod;
    return std::nullopt;
}

std::optional<ModInventory> ModManager::GetDroneInWOpsBattle() const {
    const ModSlot* slot = SlotInBattle(ModType::Companion, false);
    return slot ? std::optional(slot->AsEntry()) : std::nullopt;
}

}  // namespace game
