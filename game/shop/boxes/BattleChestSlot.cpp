#include "game/shop/boxes/BattleChestSlot.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/shop/boxes/BattleChestUI.hpp"
#include "game/shop/boxes/BattleChestUnlock.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxShopUI.hpp"

namespace game {

void BattleChestSlot::Describe(ClassList<BattleChestSlot>& it) {
    FIELDS(ChestName, ChestIcon, Slot_Empty, Slot_Unlock, Slot_Locked, Slot_Waiting, Slot_Ready, Slot_Unlock_Time,
           Slot_Locked_Time, Slot_Waiting_Count);
    METHODS(ChestIcon_OnClick);
}

void BattleChestSlot::Init(int slot) {
    slotId = slot;
    const Row<LootBoxData> held = LootBoxManager::BoxIn(slot);
    const Row<KLootBox> box = held ? held->GetConfig() : nullptr;
    Slot_Empty->SetOn(!box);
    Slot_Unlock->SetOn(box && held->state == LootBoxData::STATE_NONE);
    Slot_Locked->SetOn(box && held->state == LootBoxData::STATE_LOCKED);
    Slot_Waiting->SetOn(box && held->state == LootBoxData::STATE_WAITING);
    Slot_Ready->SetOn(box && held->state == LootBoxData::STATE_READY);
    ShowBoxSprite(ChestIcon, box ? box->iconSpriteName : "");
    if (!box) return ChestName->SetText("");

    ShowBoxName(*ChestName, *box);
    const std::string wait = ZUtil::SecondToTimeString(LootBoxManager::WaitOf(*box));
    Slot_Unlock_Time->SetText(wait);
    Slot_Locked_Time->SetText(wait);
    ShowTimeLeft();
}

void BattleChestSlot::ShowTimeLeft() {
    const std::optional<std::int64_t> left = LootBoxManager::SecondsLeft(slotId);
    if (left && shownSecond.ChangesTo(*left)) Slot_Waiting_Count->SetText(ZUtil::SecondToStringFull(*left));
}

void BattleChestSlot::ChestIcon_OnClick() {
    const Ref<BattleChestUI> bar = Object().InParents<BattleChestUI>();
    const Row<LootBoxData> held = LootBoxManager::BoxIn(slotId);
    if (!held) return LootBoxShopUI::Show();
    if (LootBoxManager::CanOpenBox(slotId, false)) return bar->OpenSlot(slotId, false);
    if (held->state < LootBoxData::STATE_READY) bar->battleChestUnlock->Show(slotId);
}

}  // namespace game
