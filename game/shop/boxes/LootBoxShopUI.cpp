#include "game/shop/boxes/LootBoxShopUI.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Widget.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/boxes/LootBoxItem.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

std::vector<Row<KLootBox>> BoxesOnSale() {
    std::vector<Row<KLootBox>> boxes;
    for (const Row<KLootBoxConfig> table :
         {KLootBoxConfig::OfRunningEvent(), ConfigManager::instance()->configKLootBox()}) {
        if (!table) continue;
        for (const Row<KLootBox> box : *table) boxes.push_back(box);
    }
    return boxes;
}

template <class Test>
void RefillCards(const std::vector<Ref<LootBoxItem>>& cards, Test concerns) {
    for (const Ref<LootBoxItem> card : cards) {
        if (concerns(*card->lootBoxRecord)) card->Init(card->lootBoxRecord);
    }
}

}  // namespace

void LootBoxShopUI::Describe(ClassList<LootBoxShopUI>& it) {
    FIELDS(lootBoxList, lootBoxItem_Template, scrollView, room, infoText1, infoText2);
    METHODS(Init, Back_OnClick);
}

void LootBoxShopUI::Show() {
    const Ref<GuiManager> gui = GuiManager::instance();
    LootBoxShopUI& shop = *gui->lootBoxShopUI();
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() != SubMapState::MAP_STATE_LOOTBOXSHOP) shop.saveSubState = hub->subMapState();
    hub->SetSubMapState(SubMapState::MAP_STATE_LOOTBOXSHOP);

    const auto boxOf = [](Ref<LootBoxItem> card) { return card->lootBoxRecord; };
    if (!std::ranges::equal(shop.cards, BoxesOnSale(), {}, boxOf)) shop.Init();
    gui->ShowShow(shop.Object());
}

void LootBoxShopUI::Hide() {
    ZSystem::instance()->SetSubMapState(saveSubState);
    GuiManager::instance()->HideHide(Object());
}

void LootBoxShopUI::Init() {
    needToResetScrollView = true;
    for (const Ref<LootBoxItem> card : std::exchange(cards, {})) card->Object().Destroy();
    for (const Row<KLootBox> box : BoxesOnSale()) {
        const Ref<SceneObject> card = Scenes::Copy(lootBoxItem_Template, lootBoxList->Object());
        card->name = Fill("{0}_{1}", cards.size(), lootBoxItem_Template->Root().name);
        cards.emplace_back(card->Get<LootBoxItem>())->Init(box);
    }
    ShowInfoText();
}

void LootBoxShopUI::ShowInfoText() {
    const bool promisesDrone =
        std::ranges::any_of(cards, [](Ref<LootBoxItem> card) { return card->lootBoxRecord->canForceGetDrone(); });
    infoText1->SetOn(promisesDrone);
    infoText2->SetOn(!promisesDrone);
}

void LootBoxShopUI::RefreshFreeBoxTime() {
    RefillCards(cards,
                [](const KLootBox& box) { return LootBoxManager::data().LootBoxSlots_NextFreeTime.Has(box.id); });
}

void LootBoxShopUI::RefreshDroneBoxInfo() {
    RefillCards(cards, [](const KLootBox& box) { return box.forcedDroneId >= 0; });
    ShowInfoText();
}

void LootBoxShopUI::RefreshForceGetGunInfo() {
    RefillCards(cards, [](const KLootBox& box) { return box.forcedGunId >= 0; });
}

/// All cards, since the store's prices may have come, or another profile, while the screen was closed.
void LootBoxShopUI::OnEnable() {
    needToResetScrollView = true;
    RefillCards(cards, [](const KLootBox&) { return true; });
    ShowInfoText();
}

void LootBoxShopUI::OnLateFrame() {
    float& seenWidth = scrollView->Get<Panel>()->clipSize.x;
    const bool isResized = std::exchange(seenWidth, room->Size().x) != room->Size().x;
    if (!std::exchange(needToResetScrollView, false) && !isResized) return;
    lootBoxList->LayOut();
    scrollView->Reset();
}

}  // namespace game
