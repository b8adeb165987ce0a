#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/missions/equip/EquippedBoostControl.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/TextChangeEff.hpp"

namespace game {
namespace {

bool IsBoost(BoostItems boost) { return boost > BoostItems::None && boost < BoostItems::Count; }

void ForgetTimedTrial(UserData& profile, BoostItems boost) {
    profile.inventoryBoostItemTrialTime.Remove(boost);
    profile.inventoryBoostItemTrialReason.Remove(boost);
}

}  // namespace

void ZSystem::AddBoostItems(BoostItems boost, int amount, bool invi) {
    const int owned = GetRemainBoostItemValue(boost);
    const bool isHeld = IsLasting(boost) && owned > 0;
    ForgetTimedTrial(*userData, boost);
    userData->inventoryBoostItemTimeOfPlay.Remove(boost);
    if (isHeld || boost == BoostItems::NeverReload) SetIdBoostSale(-1);

    if (isHeld) {
        if (boost == BoostItems::NeverReload)
            if (const Ref<ControlMap2D> map = ControlMap2D::instance()) map->RemoveNoReloadTrialIcon();
        boostMonitor.NoteUse(boost, "A3", owned);
        boostMonitor.Receive(boost, "BuyWhenTrial");
    } else {
        const int stock = userData->inventoryBoostItem.Set(boost, Add(owned, amount));
        boostMonitor.NoteChange(boost, "D3", stock);
        boostMonitor.Receive(boost, "BuyBoost");
    }
    MarkChanged();
    if (isHeld) SaveGame();

    InventoryBoostItemChange.Raise();
    if (!invi) ShowBoostAmount(TextChangeEff::FirstBoostKind + static_cast<int>(boost), amount);
}

void ZSystem::AddBoostItems(int itemID, int amount, bool invi) {
    if (itemID == ShopItems::Grenades)
        UpdateGrenades(amount, false);
    else if (itemID == ShopItems::AidKits)
        UpdateAidKit(amount, false);
    else if (const BoostItems boost = ShopItems::BoostOf(itemID); IsBoost(boost))
        AddBoostItems(boost, amount, invi);
}

bool ZSystem::SubBoostItems(BoostItems boost, int amount) {
    const int stock = GetRemainBoostItemValue(boost);
    if (IsLasting(boost)) {
        if (stock < 1) return SubBoostTrial(boost, amount);
        boostMonitor.NoteUse(boost, "A4", stock);
        return true;
    }
    if (stock < amount) return false;
    userData->inventoryBoostItem.Set(boost, stock - amount);
    MarkChanged();
    InventoryBoostItemChange.Raise();
    return true;
}

bool ZSystem::CheckHaveBoostItems(BoostItems boost) const {
    return GetRemainBoostItemValue(boost) > 0 || (IsLasting(boost) && GetTimeOfTrialBoost(boost) > 0);
}

int ZSystem::GetRemainBoostItemValue(BoostItems boost) const {
    const int* stock = userData->inventoryBoostItem.Find(boost);
    return stock ? *stock : 0;
}

bool ZSystem::IsBoostOwnedForGood(BoostItems boost) const {
    return IsLasting(boost) && GetRemainBoostItemValue(boost) > 0 && !userData->inventoryBoostItemTrialTime.Has(boost);
}

int ZSystem::GetTimeOfTrialBoost(BoostItems boost) const {
    const int* battles = userData->inventoryBoostItemTimeOfPlay.Find(boost);
    return battles ? *battles : 0;
}

void ZSystem::AddBoostItemTrial(BoostItems boost, int amount) {
    if (!IsLasting(boost)) return;
    userData->inventoryBoostItemTimeOfPlay.Set(boost, Add(GetTimeOfTrialBoost(boost), amount));
    InventoryBoostItemChange.Raise();
    MarkChanged();
}

bool ZSystem::SubBoostTrial(BoostItems boost, int amount) {
    const int battles = GetTimeOfTrialBoost(boost);
    if (battles < amount) return false;
    userData->inventoryBoostItemTimeOfPlay.Set(boost, battles - amount);
    boostUsedInBattle.push_back(boost);
    MarkChanged();
    InventoryBoostItemChange.Raise();
    return true;
}

void ZSystem::AddBoostItemTrial(BoostItems boost, int day, int hour, int minute, eBoostTrialReason reason) {
    if (!IsLasting(boost) || GetRemainBoostItemValue(boost) > 0) return;
    const Duration length = Duration::FromDays(day) + Duration::FromHours(hour) + Duration::FromMinutes(minute);
    userData->inventoryBoostItem.Set(boost, 1);
    userData->inventoryBoostItemTrialTime.Set(boost, (Clock::Local() + length).steps);
    userData->inventoryBoostItemTrialReason.Set(boost, reason);
    MarkChanged();
    boostMonitor.NoteChange(boost, "D1", 1);
    boostMonitor.Receive(boost, "AddTrial");
}

void ZSystem::EndBoostItemTrial(BoostItems boost, std::string_view desc) {
    // A screen may still count down a trial whose boost was bought meanwhile.
    if (IsBoostOwnedForGood(boost)) return;

    ForgetTimedTrial(*userData, boost);
    userData->inventoryBoostItem.Set(boost, 0);
    MarkChanged();
    boostMonitor.NoteChange(boost, Fill("D2{0}", desc), 0);
    boostMonitor.Remove(boost, Fill("EndTrial_{0}", desc));
    SaveGame();
}

void ZSystem::CheckChangeToNewTrialRule() {
    constexpr int BattlesPerTrial = 3;
    if (userData->inventoryBoostItemTrialTime.IsEmpty()) return;
    for (const auto& [boost, end] : userData->inventoryBoostItemTrialTime) {
        userData->inventoryBoostItemTimeOfPlay.Set(boost, Add(GetTimeOfTrialBoost(boost), BattlesPerTrial));
        userData->inventoryBoostItem.Set(boost, 0);
    }
    userData->inventoryBoostItemTrialTime.Clear();
    userData->inventoryBoostItemTrialReason.Clear();
    MarkChanged();
}

void ZSystem::CheckReStoreBoostIfUnused() {
    for (std::size_t kind = 0; kind < curBoostItemUsed.size(); ++kind) {
        if (!curBoostItemUsed[kind]) continue;
        const Ref<BattleEquip> screen = ControlMap2D::battleEquip();
        screen->UpdateBoost(*screen->arrEBoostCtrl.at(kind));
    }
    InventoryBoostItemChange.Raise();
}

std::string ZSystem::GetBoostName(BoostItems boost) { return IsBoost(boost) ? NameOf(boost) : "BoostTypeUndefined"; }

std::string ZSystem::GetBoostNameById(int itemID) {
    const BoostItems boost = ShopItems::BoostOf(itemID);
    return IsBoost(boost) ? NameOf(boost) : "BoostIdUndefined";
}

}  // namespace game
