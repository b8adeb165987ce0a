#include "game/shop/boxes/UILootBox.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"

namespace game {
namespace {

CrateSlotStatus CrateStatusOf(const LootBoxData& held) {
    switch (held.state) {
    case LootBoxData::STATE_NONE: return CrateSlotStatus::ReadyForUnlock;
    case LootBoxData::STATE_LOCKED: return CrateSlotStatus::Locked;
    case LootBoxData::STATE_WAITING: return CrateSlotStatus::WaitingOpen;
    case LootBoxData::STATE_READY: return CrateSlotStatus::ReadyForOpen;
    default: return CrateSlotStatus::Empty;
    }
}

}  // namespace

void UILootBox::Describe(ClassList<UILootBox>& it) {
    FIELDS(Black, lbCrateSlot, lbStatus, lbTime, BoxIcon);
    METHODS(OnClick);
}

void UILootBox::SetLootBox(Row<LootBoxData> lootbox) {
    using enum CrateSlotStatus;
    box = lootbox ? lootbox->GetConfig() : nullptr;
    status = box ? CrateStatusOf(*lootbox) : Empty;
    const bool isIdle = status == ReadyForUnlock || status == Locked;
    lbCrateSlot->Object().SetOn(status == Empty);
    lbStatus->Object().SetOn(isIdle || status == ReadyForOpen);
    lbTime->Object().SetOn(isIdle);
    BoxIcon->Object().SetOn(isIdle);
    if (!isIdle) return;

    lbStatus->SetText(status == Locked ? "Locked" : "Tap to unlock");
    lbTime->SetText(ZUtil::SecondToTimeString(LootBoxManager::WaitOf(*box)));
    ShowBoxSprite(BoxIcon, box->iconSpriteName);
}

void UILootBox::OnClick() {
    if (status == CrateSlotStatus::Empty) return;
    const Ref<ControlMap2D> map = ControlMap2D::instance();
    map->lootboxdetail->Object().SetOn(true);
    map->lootboxdetail->SetLootBox(this);
    map->MakeAllLootBoxBlack(true);
    Black->SetOn(false);
}

void UILootBoxDetail::Describe(ClassList<UILootBoxDetail>& it) {
    FIELDS(lbBoxName, lbTime, lbNumOfPart, BoxIcon);
    METHODS(Hide);
}

void UILootBoxDetail::SetLootBox(Ref<UILootBox> box) {
    uiLootBox = box;
    const KLootBox& kind = *box->box;
    ShowBoxName(*lbBoxName, kind);
    ShowBoxSprite(BoxIcon, kind.iconSpriteName);
    lbTime->SetText(ZUtil::SecondToTimeString(LootBoxManager::WaitOf(kind)));
    lbNumOfPart->SetText(Fill(ZUtil::GetString("{0} MODS"), RewardCountOf(kind)));
}

void UILootBoxDetail::Hide() {
    ControlMap2D::instance()->MakeAllLootBoxBlack(false);
    Object().SetOn(false);
}

}  // namespace game
