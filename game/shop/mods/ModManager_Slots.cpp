#include <algorithm>

#include "engine/core/At.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigModSlot.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/gear/GearManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/ModRecord.hpp"

namespace game {
namespace {

Row<ModSlotRecord> TermsWhileLocked(const ModSlot& slot) {
    return slot.slotstatus == SlotStatus::Lock ? ModManager::TermsOf(slot) : nullptr;
}

}  // namespace

// ---- Equipping

ModManager::Refusal ModManager::RefusalToEquip(const ModInventory& mod) const {
    const Row<ModRecord> record = RecordOf(mod.modID);
    if (!HaveEmptySlot()) return Refusal::NoEmptySlot;
    if (HaveEquipModWithType(ModType{record->Type})) return Refusal::SameType;
    // An end by the device's clock could lie in the server's past, and the mod would be lost at once.
    if (record->IsLimitedTime() && !ServerConfigManager::instance()->HaveServerTime) return Refusal::NoServerTime;
    return Refusal::None;
}

int ModManager::EquipMod(const ModInventory& mod) {
    ModInventory* entry = EntryOf(mod);
    const Row<ModRecord> record = RecordOf(mod.modID);
    if (!entry || !record || RefusalToEquip(mod) != Refusal::None) return -1;

    ModSlot& slot = *GetSlotEmpty();
    slot.slotstatus = SlotStatus::Equip;
    slot.modid = entry->modID;
    slot.modlevel = entry->level;
    if (record->IsLimitedTime())
        slot.remainingtime = ServerConfigManager::instance()->lServerTime() + LimitedTimeHours * Duration::StepsPerHour;
    TakeFromInventory(*entry, 1);
    ZSystem::instance()->MarkChanged();
    return slot.slotId;
}

bool ModManager::UnEquipMod(ModSlot& slot) {
    if (!slot.IsEquipped()) return false;
    const Row<ModRecord> record = RecordOf(slot.modid);
    if (record && record->IsUpgradeable()) modInventoryData.push_back(slot.AsEntry());
    slot = {.slotstatus = SlotStatus::Empty, .slotId = slot.slotId, .remainingtime = slot.remainingtime};
    ZSystem::instance()->MarkChanged();
    return true;
}

std::optional<Duration> ModManager::TimeLeft(const ModSlot& slot) {
    const auto server = ServerConfigManager::instance();
    if (!server->HaveServerTime) return std::nullopt;
    return Duration{slot.remainingtime} - Duration{server->lServerTime()};
}

// ---- What the slots hold

ModSlot* ModManager::GetSlotEmpty() {
    const auto found = std::ranges::find(modSlots, SlotStatus::Empty, &ModSlot::slotstatus);
    return found == modSlots.end() ? nullptr : &*found;
}

bool ModManager::HaveEmptySlot() const {
    return std::ranges::count(modSlots, SlotStatus::Empty, &ModSlot::slotstatus) > 0;
}

ModSlot* ModManager::GetUpgradableModInSlot(int modid) {
    for (ModSlot& slot : modSlots)
        if (slot.IsEquipped() && slot.modid == modid) return &slot;
    return nullptr;
}

std::string ModManager::GetEquipModInfo(int idx) const {
    if (idx < 0 || idx >= std::ssize(modSlots)) return "n/a";
    const ModSlot& slot = At(modSlots, idx);
    if (!slot.IsEquipped()) return slot.slotstatus == SlotStatus::Empty ? "empty" : "lock";
    const Row<ModRecord> record = RecordOf(slot.modid);
    return record ? fmt::format("{}_{}", record->iconName, Whole(slot.modlevel)) : "notfound";
}

// ---- Unlocking

Row<ModSlotRecord> ModManager::TermsOf(const ModSlot& slot) {
    return ConfigManager::instance()->configModSlot()->GetModConfigById(slot.slotId);
}

ModSlot* ModManager::LockedSlotSoldAs(PurchaseItems product) {
    for (ModSlot& slot : modSlots) {
        const Row<ModSlotRecord> terms = TermsWhileLocked(slot);
        if (terms && PurchaseItems{terms->unlockbypaying} == product) return &slot;
    }
    return nullptr;
}

void ModManager::UnlockSlotByGold(ModSlot& slot) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<ModSlotRecord> terms = TermsWhileLocked(slot);
    if (!terms || terms->unlockbygold < 1 || !hub->AddPayMoney(-terms->unlockbygold)) return;
    slot.slotstatus = SlotStatus::Empty;
    hub->SaveChange();
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::MODSLOT, hub->userData->level, "MODSLOT",
        {{DNAPackageType::VIRTUAL_ITEM, fmt::format("MODSLOT_{}", slot.slotId), "GRIND", 1}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, "GOLD", "PREMIUM", terms->unlockbygold}}, -1);
}

void ModManager::UpdateUnlockSlotByGearPoint() {
    const int gearPoints = GearManager::Instance().GetTotalGearPoint();
    for (ModSlot& slot : modSlots) {
        const Row<ModSlotRecord> terms = TermsWhileLocked(slot);
        if (!terms || terms->unlockbygear < 1 || gearPoints < terms->unlockbygear) continue;
        slot.slotstatus = SlotStatus::Empty;
        ZSystem::instance()->MarkChanged();
    }
}

}  // namespace game
