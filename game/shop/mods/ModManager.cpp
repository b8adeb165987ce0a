#include "game/shop/mods/ModManager.hpp"

#include <algorithm>

#include "game/Game.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigModSlot.hpp"
#include "game/profile/TextPieces.hpp"

namespace game {
namespace {

Static<ModManager> manager;

std::deque<ModSlot> SlotsOfTheTable() {
    std::deque<ModSlot> slots;
    for (const Row<ModSlotRecord> row : *ConfigManager::instance()->configModSlot()) {
        const bool isFree = row->unlockbygold == 0 && row->unlockbygear == 0 && row->unlockbypaying == 0;
        slots.push_back({isFree ? SlotStatus::Empty : SlotStatus::Lock, static_cast<int>(slots.size())});
    }
    return slots;
}

}  // namespace

ModManager& ModManager::Instance() { return *manager; }

void ModManager::InitSlot(std::string_view saved_slots) {
    modSlots = SlotsOfTheTable();
    const std::deque<ModSlot> savedSlots = SlotFromString(saved_slots);
    for (std::size_t place = 0; place < std::min(modSlots.size(), savedSlots.size()); ++place) {
        ModSlot& slot = modSlots[place];
        const ModSlot& saved = savedSlots[place];
        if (saved.slotstatus == SlotStatus::Empty) slot.slotstatus = SlotStatus::Empty;
        if (saved.slotstatus == SlotStatus::Equip)
            slot = {SlotStatus::Equip, slot.slotId, saved.modid, saved.modlevel, saved.remainingtime};
    }
}

std::string ModManager::SlotToString() const {
    std::string text;
    for (const ModSlot& slot : modSlots) {
        AppendEach(text, ':', slot.slotstatus, slot.slotId, slot.modid, slot.modlevel, slot.remainingtime);
        text += '|';
    }
    return text;
}

std::deque<ModSlot> ModManager::SlotFromString(std::string_view slotstr) {
    std::deque<ModSlot> slots;
    for (const std::string_view entry : TextPieces::NotEmpty(slotstr, '|')) {
        ModSlot& slot = slots.emplace_back();
        TextPieces::All(entry, ':')
            .Read(0, slot.slotstatus, slot.slotId, slot.modid, slot.modlevel, slot.remainingtime);
    }
    return slots;
}

std::string ModManager::ModInventoryToString() const {
    std::string text;
    for (const ModInventory& mod : modInventoryData) {
        AppendEach(text, ':', mod.modID, mod.level, int{mod.isLimitTime}, mod.amount);
        text += '|';
    }
    return text;
}

std::deque<ModInventory> ModManager::InventoryFromString(std::string_view text) {
    std::deque<ModInventory> mods;
    for (const std::string_view entry : TextPieces::NotEmpty(text, '|')) {
        ModInventory& mod = mods.emplace_back();
        int limited = 0;
        TextPieces::All(entry, ':').Read(0, mod.modID, mod.level, limited, mod.amount);
        mod.isLimitTime = limited == 1;
    }
    return mods;
}

}  // namespace game
