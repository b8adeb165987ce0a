#include "game/shop/boxes/BattleChestUnlock.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigConvertEventLootBox.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/boxes/BattleChestUI.hpp"
#include "game/shop/boxes/BoxVideos.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"

namespace game {
namespace {

bool IsBoxOfRunningEvent(const KLootBox& box) {
    return KLootBoxConfig::OfRunningEvent() &&
           ConfigManager::instance()->configConvertEventLootBox()->GetConfigByEventBoxId(box.id);
}

}  // namespace

void BattleChestUnlock::Describe(ClassList<BattleChestUnlock>& it) {
    FIELDS(bar, ChestIcon, Title, GeneralInfo1, GeneralInfo2, Status1, Status2_Text, Status2_Time, ButtonList,
           Button_UnlockFree, Button_ReduceTime, Button_OpenNow_GoldPrice, Button_UnlockFree_UnlockTime,
           Button_ReduceTime_ReducePercent);
    METHODS(Close_OnClick, UnlockFree_OnClick, OpenNow_OnClick, ReduceTime_OnClick);
}

void BattleChestUnlock::Show(int slot) {
    const Row<LootBoxData> held = LootBoxManager::BoxIn(slot);
    const Row<KLootBox> box = held ? held->GetConfig() : nullptr;
    if (!box) return;
    slotId = slot;
    ShowContents(*box);
    ShowChoices(*held, *box);
    shownSecond.Forget();
    ShowTimeLeft();
    Object().SetOn(true);
}

void BattleChestUnlock::ShowContents(const KLootBox& box) {
    ShowBoxSprite(ChestIcon, box.iconSpriteName);
    Title->SetText(Upper(ZUtil::GetString("UNLOCK")) + " " + ChestNameOf(box));
    GeneralInfo1->SetText(Upper(Fill(ZUtil::GetString("Contain [7FD2FC]{0} Gun mods[-]"), RewardCountOf(box))));
    GeneralInfo2->SetText(ZUtil::GetString(IsBoxOfRunningEvent(box) ? "Low chance to get [FF982B]Event gun[-]"
                                                                    : "Low chance to get [FF982B]Legendary guns[-]"));
}

void BattleChestUnlock::ShowChoices(const LootBoxData& held, const KLootBox& box) {
    const bool isLocked = held.state == LootBoxData::STATE_LOCKED, isWaiting = held.state == LootBoxData::STATE_WAITING;
    const std::string wait = ZUtil::SecondToTimeString(LootBoxManager::WaitOf(box));
    Status1->SetOn(isLocked);
    Status2_Text->Object().SetOn(!isLocked);
    Status2_Text->SetText(ZUtil::GetString(isWaiting ? "UNLOCKING TAKES" : "UNLOCK TIME"));
    Status2_Time->Object().SetOn(!isLocked);
    Status2_Time->SetText(wait);

    Button_OpenNow_GoldPrice->SetText(ZUtil::GetStringFormatNum(held.GetInstantPriceByTime()));
    Button_UnlockFree->SetOn(held.state == LootBoxData::STATE_NONE);
    Button_UnlockFree_UnlockTime->SetText(wait);
    Button_ReduceTime->SetOn(isWaiting && held.canReduceTime);
    Button_ReduceTime_ReducePercent->SetText(Fill("{0}%", box.reduceTimePercent));
    ButtonList->LayOut();
}

void BattleChestUnlock::ShowTimeLeft() {
    const std::optional<std::int64_t> left = LootBoxManager::SecondsLeft(slotId);
    if (!left || !shownSecond.ChangesTo(*left)) return;
    Status2_Time->SetText(ZUtil::SecondToStringFull(*left));
    Button_OpenNow_GoldPrice->SetText(
        ZUtil::GetStringFormatNum(LootBoxManager::BoxIn(slotId)->GetInstantPriceByTime()));
}

void BattleChestUnlock::UnlockFree_OnClick() {
    LootBoxManager::ActiveBox(slotId);
    bar->Refresh();
    Hide();
}

void BattleChestUnlock::OpenNow_OnClick() {
    if (!LootBoxManager::CanOpenBox(slotId, true)) return Hide();
    if (!ZSystem::instance()->AddPayMoney(-LootBoxManager::BoxIn(slotId)->GetInstantPriceByTime())) return;
    Hide();
    bar->OpenSlot(slotId, true);
}

void BattleChestUnlock::ReduceTime_OnClick() { BoxVideos::WatchToShortenWait(slotId); }

}  // namespace game
