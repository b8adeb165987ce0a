#include <algorithm>
#include <cmath>

#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/gear/ConfigModTrade.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

using ModStatus = ModInventory::ModStatus;

/// Two equal levels make the next one; the farther apart they are, the less the lower adds to the higher.
float MergedLevel(float owned, float received) {
    const double apart = std::abs(owned - received);
    return std::max(owned, received) + static_cast<float>(std::pow(double{ModManager::MOD_EXP_FACTOR_CONST}, apart));
}

}  // namespace

Row<ModRecord> ModManager::RecordOf(int modid) {
    return ConfigManager::instance()->configMod()->GetModConfigById(modid);
}

bool ModManager::IsOfType(int modid, ModType type) {
    const Row<ModRecord> mod = RecordOf(modid);
    return mod && ModType{mod->Type} == type;
}

// ---- Receiving

void ModManager::ReceiveMod(int modid, int modlevel) {
    const Row<ModRecord> mod = RecordOf(modid);
    if (!mod) return Log::Debug("Do not have mod id = {} in game", modid);
    mod->IsUpgradeable() ? ReceiveModUpgradeable(modid, modlevel) : ReceiveModLimitedTime(modid, modlevel);
    ZSystem::instance()->MarkChanged();
}

void ModManager::ReceiveMods(const std::vector<int>& modids, const std::vector<int>& levels) {
    for (std::size_t pair = 0; pair < modids.size(); ++pair) ReceiveMod(modids[pair], levels.at(pair));
}

void ModManager::ReceiveModUpgradeable(int modid, int modlevel) {
    const auto level = static_cast<float>(modlevel);
    if (ModInventory* owned = GetUpgradeableModInInventory(modid)) {
        owned->level = MergedLevel(owned->level, level);
        owned->modStatus = ModStatus::upgraded;
    } else if (ModSlot* slot = GetUpgradableModInSlot(modid)) {
        slot->modlevel = MergedLevel(slot->modlevel, level);
        slot->isupgrade = true;
    } else {
        modInventoryData.push_back({.modID = modid, .level = level, .modStatus = ModStatus::newMod});
    }
}

void ModManager::ReceiveModLimitedTime(int modid, int modlevel) {
    if (ModInventory* stack = GetLimitedTimeModInInventory(modid, modlevel)) {
        stack->amount = Add(stack->amount, 1);
        return;
    }
    modInventoryData.push_back(
        {.modID = modid, .level = static_cast<float>(modlevel), .isLimitTime = true, .modStatus = ModStatus::newMod});
}

// ---- The entries

ModInventory* ModManager::GetUpgradeableModInInventory(int modid) {
    const auto found = std::ranges::find(modInventoryData, modid, &ModInventory::modID);
    return found == modInventoryData.end() ? nullptr : &*found;
}

ModInventory* ModManager::GetLimitedTimeModInInventory(int modid, int level) {
    return EntryOf({.modID = modid, .level = static_cast<float>(level)});
}

ModInventory* ModManager::EntryOf(const ModInventory& copy) {
    for (ModInventory& entry : modInventoryData)
        if (entry.modID == copy.modID && entry.level == copy.level) return &entry;
    return nullptr;
}

std::vector<ModInventory> ModManager::GetModInInventory(ModType type) const {
    std::vector<ModInventory> mods;
    for (const ModInventory& entry : modInventoryData)
        if (IsOfType(entry.modID, type)) mods.push_back(entry);
    for (const ModSlot& slot : modSlots)
        if (slot.IsEquipped() && IsOfType(slot.modid, type)) mods.push_back(slot.AsEntry());
    return mods;
}

void ModManager::JoinEntriesOfSameMod() {
    for (const ModInventory& entry : std::exchange(modInventoryData, {})) {
        if (ModInventory* earliest = GetUpgradeableModInInventory(entry.modID)) {
            earliest->level += entry.level;
        } else {
            modInventoryData.push_back(entry);
        }
    }
    ZSystem::instance()->MarkChanged();
}

void ModManager::TakeFromInventory(ModInventory& entry, int count) {
    entry.amount = Add(entry.amount, -count);
    if (entry.amount < 1) modInventoryData.erase(std::ranges::find(modInventoryData, entry));
}

// ---- The exchange

void ModManager::SetTradeOffer(std::optional<int> droneId, std::optional<int> points) {
    if (droneId && IsOfType(*droneId, ModType::Companion)) DRONE_ID_FOR_TRADE = *droneId;
    if (points && *points >= 1) POINT_TO_TRADE_A_DRONE = *points;
}

int ModManager::TradePointsFor(const ModInventory& stack, int count) {
    const int each = ConfigManager::instance()->configModTrade()->GetPointTradeByModLevel(Whole(stack.level));
    return Whole(static_cast<double>(count) * each);
}

void ModManager::Trade(const ModInventory& stack, int count) {
    ModInventory* owned = EntryOf(stack);
    const int traded = owned ? std::min(count, owned->amount) : 0;
    if (traded < 1) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->modTradePoint = Add(hub->userData->modTradePoint, TradePointsFor(*owned, traded));
    TakeFromInventory(*owned, traded);
    hub->SaveChange();
}

bool ModManager::CanClaimDrone() const {
    return Profile().modTradePoint >= POINT_TO_TRADE_A_DRONE && RecordOf(DRONE_ID_FOR_TRADE);
}

bool ModManager::ClaimDrone() {
    if (!CanClaimDrone()) return false;
    const Ref<ZSystem> hub = ZSystem::instance();
    ReceiveMod(DRONE_ID_FOR_TRADE, 1);
    hub->userData->modTradePoint -= POINT_TO_TRADE_A_DRONE;
    hub->SaveChange();
    return true;
}

}  // namespace game
