#include "game/shop/boxes/LootBoxManager.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Date.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigConvertEventLootBox.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/boxes/BattleChestUI.hpp"

namespace game {
namespace {

constexpr int SlotCount = ZDefine::NUM_LOOT_BOX_SLOTS;

std::optional<LootBoxData>& SlotAt(int slot) {
    return LootBoxManager::data().LootBoxSlots.at(static_cast<std::size_t>(slot));
}

bool IsInState(int slot, int state) {
    const Row<LootBoxData> box = LootBoxManager::BoxIn(slot);
    return box && box->state == state;
}

bool IsAnyUnlocking() {
    return std::ranges::any_of(LootBoxManager::data().LootBoxSlots,
                               [](const auto& box) { return box && box->state == LootBoxData::STATE_WAITING; });
}

void ChangeState(int slot, int state) {
    LootBoxManager::BoxIn(slot)->state = state;
    LootBoxManager::instance()->boxDataChanged.Raise(slot, state);
}

void ChangeAll(int from, int to) {
    for (int slot = 0; slot < SlotCount; ++slot) {
        if (IsInState(slot, from)) ChangeState(slot, to);
    }
}

void ReleaseLockedBoxes() {
    if (!IsAnyUnlocking()) ChangeAll(LootBoxData::STATE_LOCKED, LootBoxData::STATE_NONE);
}

/// Until a server has told the time, a wait ends by the device's clock, which may run years ahead.
void HoldToFullWait(LootBoxData& waiting) {
    const Row<KLootBox> box = waiting.GetConfig();
    if (box) waiting.time = std::min(waiting.time, LootBoxManager::CurrentTime() + LootBoxManager::WaitOf(*box));
}

void SaveSlots() { SaveOnDevice(*ZSystem::instance()); }

}  // namespace

void LootBoxManager::Describe(ClassList<LootBoxManager>& it) { METHODS(UpdateLootBoxSlots); }

void LootBoxManager::OnCreate() {
    boxDataChanged.Add(this, &LootBoxManager::LogCheck);
    CallEvery("UpdateLootBoxSlots", 1, 1);
}

void LootBoxManager::LogCheck(int slot, int state) { Log::Debug("Slot {0} changed to {1}", slot, state); }

UserData& LootBoxManager::data() { return Profile(); }

std::int64_t LootBoxManager::CurrentTime() {
    return ServerConfigManager::instance()->lServerTime() / Duration::StepsPerSecond;
}

int LootBoxManager::WaitOf(const KLootBox& box) { return Whole(box.waitTime * 60); }

Row<LootBoxData> LootBoxManager::BoxIn(int slot) {
    return slot >= 0 && slot < SlotCount && SlotAt(slot) ? &*SlotAt(slot) : nullptr;
}

std::optional<std::int64_t> LootBoxManager::SecondsLeft(int slot) {
    if (!IsInState(slot, LootBoxData::STATE_WAITING)) return std::nullopt;
    return std::max<std::int64_t>(Add(BoxIn(slot)->time, -CurrentTime()), 0);
}

Row<LootBoxData> LootBoxManager::AddLootBox(const KLootBox& box, bool readyforopen) {
    for (int slot = 0; slot < SlotCount; ++slot) {
        if (BoxIn(slot)) continue;
        const int idleState = IsAnyUnlocking() ? LootBoxData::STATE_LOCKED : LootBoxData::STATE_NONE;
        SlotAt(slot) = LootBoxData{.boxId = box.id, .time = CurrentTime()};
        ChangeState(slot, readyforopen ? LootBoxData::STATE_READY : idleState);
        return BoxIn(slot);
    }
    return nullptr;
}

Row<LootBoxData> LootBoxManager::RandomBox(KLootBox::Mode mode) {
    const Row<KLootBox> box = ConfigManager::instance()->configKLootBox()->RandomLootBox(mode);
    return box ? AddLootBox(*box, false) : nullptr;
}

void LootBoxManager::ActiveBox(int slot) {
    if (!IsInState(slot, LootBoxData::STATE_NONE)) return;
    BoxIn(slot)->time = CurrentTime() + WaitOf(*BoxIn(slot)->GetConfig());
    ChangeState(slot, LootBoxData::STATE_WAITING);
    ChangeAll(LootBoxData::STATE_NONE, LootBoxData::STATE_LOCKED);
    SaveSlots();
}

void LootBoxManager::UpdateLootBoxSlots() {
    if (!ServerConfigManager::IsInstanceValid() || !ServerConfigManager::instance()->HaveServerTime) return;
    for (int slot = 0; slot < SlotCount; ++slot) {
        if (IsInState(slot, LootBoxData::STATE_OPENED)) SlotAt(slot).reset();
        if (IsInState(slot, LootBoxData::STATE_WAITING)) HoldToFullWait(*BoxIn(slot));
        if (SecondsLeft(slot) != 0) continue;
        ChangeState(slot, LootBoxData::STATE_READY);
        ReleaseLockedBoxes();
        SaveSlots();
        BattleChestUI::RefreshIfShown();
    }
}

bool LootBoxManager::CanOpenBox(int slot, bool forceOpen) {
    const Row<LootBoxData> box = BoxIn(slot);
    if (!box || box->state == LootBoxData::STATE_OPENED) return false;
    return (forceOpen || box->state == LootBoxData::STATE_READY) && box->GetConfig() && HasContents(*box->GetConfig());
}

std::vector<GameReward> LootBoxManager::OpenBox(int slot, bool forceOpen) {
    if (!CanOpenBox(slot, forceOpen)) return {};
    std::vector<GameReward> rewards = OpenLootbox(*BoxIn(slot)->GetConfig(), false, false);
    ChangeState(slot, LootBoxData::STATE_OPENED);
    SlotAt(slot).reset();
    ReleaseLockedBoxes();
    return rewards;
}

void LootBoxManager::ConvertUnknownBoxes() {
    ConfigManager& tables = *ConfigManager::instance();
    // A table without rows has failed to load; the boxes are known again when it does.
    if (tables.configKLootBox()->count() == 0) return;
    for (std::optional<LootBoxData>& box : data().LootBoxSlots) {
        if (!box || box->GetConfig()) continue;
        if (const auto conversion = tables.configConvertEventLootBox()->GetConfigByEventBoxId(box->boxId))
            box->boxId = conversion->TargetBoxId;
        if (!box->GetConfig()) box.reset();
    }
    ReleaseLockedBoxes();
}

}  // namespace game
