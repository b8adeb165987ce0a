#include "game/shop/boxes/LootBoxEntry.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxShopUI.hpp"

namespace game {
namespace {

Row<KLootBox> FeaturedBox() {
    if (const Row<KLootBoxConfig> eventBoxes = KLootBoxConfig::OfRunningEvent(); eventBoxes && eventBoxes->count() > 0)
        return eventBoxes->RowAt(0);
    return ConfigManager::instance()->configKLootBox()->LastRow();
}

/// About the free box that is due first; empty when today has no more.
std::string FreeBoxLine(std::int64_t now) {
    int boxId = 0;
    Row<const LootBoxFreeTime> next;
    for (const auto& [id, free] : LootBoxManager::data().LootBoxSlots_NextFreeTime) {
        if (free.time < 0 || (next && next->time <= free.time)) continue;
        boxId = id;
        next = &free;
    }
    const Row<KLootBox> box = next ? ConfigManager::instance()->configKLootBox()->GetLootBox(boxId) : nullptr;
    if (!box) return "";
    if (next->time > now) return Fill(ZUtil::GetString("FREE IN {0}"), ZUtil::SecondToStringFull(next->time - now));
    return next->count < box->freePerDay ? "FREE CHEST IS AVAILABLE!" : "";
}

}  // namespace

void LootBoxEntry::Describe(ClassList<LootBoxEntry>& it) {
    FIELDS(battleChestFreeTimer, battleChestIcon, battleChestEffect1, battleChestEffect2);
    METHODS(LootBox_OnClick);
}

void LootBoxEntry::Refresh() {
    shownSecond.Forget();
    const Row<KLootBox> box = FeaturedBox();
    if (!box) return;
    ShowBoxSprite(battleChestIcon, box->iconSpriteName);
    ShowBoxSprite(battleChestEffect1, box->effectSpriteName);
    ShowBoxSprite(battleChestEffect2, box->effectSpriteName);
}

void LootBoxEntry::LootBox_OnClick() { LootBoxShopUI::Show(); }

void LootBoxEntry::OnFrame() {
    const std::int64_t now = LootBoxManager::CurrentTime();
    if (shownSecond.ChangesTo(now)) battleChestFreeTimer->SetText(FreeBoxLine(now));
}

}  // namespace game
