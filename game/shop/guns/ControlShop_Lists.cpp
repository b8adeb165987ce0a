#include <algorithm>
#include <tuple>

#include "engine/assets/Resources.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/battle/player/OverHeatUIControl.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlItemShop.hpp"
#include "game/shop/guns/ControlItemUpgrade.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {
namespace {

constexpr Colour OtherTabColour{0.498f, 0.498f, 0.498f, 1};
constexpr float PictureSlideLength = 1000;
constexpr float SwipeLength = 100;

bool IsTab(NewGunType tab) { return tab >= NewGunType::HandGun && tab < NewGunType::Total; }

/// The tutorial's stories have the player buy the first rifle and the first shotgun.
void AddTutorialNode(SceneObject& card, NewGunType tab) {
    using Story = TutorialManager::STORIES;
    if (tab == NewGunType::HandGun) return;
    const bool isRifle = tab == NewGunType::Riffle;
    TutorialManager::CreateINodeComponent(card, TutorialManager::INODES::UI_INTERACTIVE,
                                          isRifle ? Story::FIRSTSTORY : Story::FARM_MISSION,
                                          isRifle ? "ONCLICK_CHOICE_WEAPON_RIFFLE" : "ONCLICK_CHOICE_WEAPON_SHOTGUN",
                                          true, false, true, "TurnOnScrollBarGunList");
}

/// Higher is better: the later region, then an owned gun, then a special gun if owned and an ordinary one if not.
auto PreferenceFor(const ItemConfig& gun, bool isOwned) {
    return std::tuple(gun.levelUnlock, isOwned, isOwned == (gun.gunTypeSpecial != 0));
}

}  // namespace

ScrollView& ControlShop::ListOfTab() const { return *dragablePanel.at(static_cast<std::size_t>(curTabIndex)); }

// ---- Building

void ControlShop::InitShopAllItem() {
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    for (const Row<ItemConfig> gun : *guns)
        if (IsTab(NewGunType{gun->gunType})) AddItemToShop(gun);
    for (std::size_t tab = 0; tab < TabCount; ++tab) gunTabs[tab]->Object().SetOn(!listControlItemShop[tab].empty());
    goTabs->LayOut();

    Row<ItemConfig> first = guns->GetConfigByID(GunInSlot(FirstSlot));
    if (!first) first = guns->RowAt(0);
    if (!first) return;
    SetGunTab(NewGunType{first->gunType}, true);
    ShowGun(first->idItem);
}

void ControlShop::AddItemToShop(Row<ItemConfig> gun) {
    const auto tab = static_cast<std::size_t>(gun->gunType);
    Cards& cards = listControlItemShop[tab];
    const Ref<SceneObject> copy =
        Scenes::Copy(Resources::Get<Template>("Prefab/UI/BigShop/ItemShop"), dragablePanel[tab]->Object());
    copy->name = gun->animName;
    copy->SetLocalPosition({static_cast<float>(cards.size()) * mL, 0, 0});
    if (cards.empty()) AddTutorialNode(*copy, NewGunType{gun->gunType});

    const Ref<ControlItemShop> card = cards.emplace_back(copy->Get<ControlItemShop>());
    card->controlShop = this;
    card->SetDataView(gun, dragablePanel[tab]);
}

void ControlShop::LockItemShopOnTutorial(bool isLock) {
    for (const Cards& cards : listControlItemShop)
        for (std::size_t index = 1; index < cards.size(); ++index) cards[index]->Get<TouchArea>()->SetOn(isLock);
}

void ControlShop::HoldLists(bool hold) {
    for (const Ref<ScrollView> list : dragablePanel) {
        if (hold) list->Reset();
        list->SetOn(!hold);
    }
}

// ---- Selecting

void ControlShop::SetGunTab(NewGunType tab, bool forceSet) {
    if (!IsTab(tab) || (tab == curTabIndex && !forceSet)) return;
    curTabIndex = tab;
    for (std::size_t index = 0; index < TabCount; ++index) {
        const bool isChosen = index == static_cast<std::size_t>(tab);
        SwitchButton(*gunTabs[index], !isChosen);
        gunTabIcons[index]->SetColour(isChosen ? Colour() : OtherTabColour);
        gunTabNames[index]->SetColour(isChosen ? Colour() : OtherTabColour);
        dragablePanel[index]->Object().SetOn(isChosen);
    }

    const Row<ItemConfig> equipped = ConfigManager::instance()->configItem()->GetConfigByID(GunInSlot(FirstSlot));
    if (equipped && NewGunType{equipped->gunType} == tab)
        ShowGun(equipped->idItem);
    else
        ShowBestGunOfTab();
}

void ControlShop::ShowBestGunOfTab() {
    ZSystem& hub = *ZSystem::instance();
    const auto isOwned = [&](const ItemConfig& gun) { return hub.userData->guns().Has(gun.idItem); };
    Row<ItemConfig> best;
    for (const Ref<ControlItemShop> card : CardsOfTab()) {
        ItemConfig& gun = *card->itemConfig;
        if (!isOwned(gun) && gun.levelUnlock != hub.regionManager().curActiveRegion) continue;
        if (!best || PreferenceFor(gun, isOwned(gun)) > PreferenceFor(*best, isOwned(*best))) best = gun;
    }
    if (best) ShowGun(best->idItem);
}

void ControlShop::ShowGun(int gunId) {
    for (const Cards& cards : listControlItemShop) {
        const auto card =
            std::ranges::find(cards, gunId, [](Ref<ControlItemShop> one) { return one->itemConfig->idItem; });
        if (card != cards.end())
            return ShowItem(NewGunType{(*card)->itemConfig->gunType}, static_cast<int>(card - cards.begin()));
    }
}

void ControlShop::ShowItem(NewGunType tab, int gunIndex) {
    if (!IsTab(tab)) return;
    const Cards& cards = listControlItemShop[static_cast<std::size_t>(tab)];
    if (gunIndex < 0 || gunIndex >= std::ssize(cards)) return;
    SetGunTab(tab, false);
    ScrollTo(BarValueOf(gunIndex));
    OnClickItemShop(cards[static_cast<std::size_t>(gunIndex)], false);
}

/// -1 for a card of another tab.
int ControlShop::IndexInTab(Ref<ControlItemShop> card) const {
    const auto found = std::ranges::find(CardsOfTab(), card);
    return found == CardsOfTab().end() ? -1 : static_cast<int>(found - CardsOfTab().begin());
}

void ControlShop::OnClickItemShop(Ref<ControlItemShop> card, bool useFlyEffect) {
    const Row<ItemConfig> gun = card->itemConfig;
    if (card == ctrItmShopLastClick && FindGunModel(*gun)) return;
    const bool comesFromLeft = IndexInTab(card) < IndexInTab(ctrItmShopLastClick);
    tweenPosPic->from.x = comesFromLeft ? -PictureSlideLength : PictureSlideLength;

    ctrItmShopLastClick = card;
    ctrInfoItemShop->SetDataView(gun, useFlyEffect);
    ctrItemUpgrade->SetDataView(gun);
    spOverSelect->PutUnder(card->Object(), Keep::Local);
    if (overHeatUIControl) overHeatUIControl->SetData(gun->idItem);
    isCanDrag = !tweenPosPic->IsOn();
}

void ControlShop::OnDrag(Vec2 delta) {
    // The page of parts is for the gun with which it was opened.
    if (!isCanDrag || ctrItemUpgrade->IsActive()) return;
    lastDragPos += delta;
    if (std::abs(lastDragPos.x) <= SwipeLength) return;
    if (std::exchange(lastDragPos, {}).x > 0)
        BackShopItem();
    else
        NextShopItem();
}

void ControlShop::StepSelection(int step) {
    const int index = IndexInTab(ctrItmShopLastClick);
    if (index >= 0 && !ZTutorialManager::IsRunning()) ShowItem(curTabIndex, index + step);
}

// ---- Scrolling

float ControlShop::BarValueOf(int gunIndex) const {
    const auto last = static_cast<float>(CardsOfTab().size()) - 1;
    return last > 0 ? static_cast<float>(gunIndex) / last : 0;
}

void ControlShop::AdjustBarSliderByItem(Ref<ControlItemShop> card) {
    const float x = card->Object().Position().x;
    const float direction = x > goRightAutoMove->Position().x ? 1.f : x < goLeftAutoMove->Position().x ? -1.f : 0.f;
    const float cardsOutOfSight = static_cast<float>(CardsOfTab().size()) - listArea->Width() / mL;
    if (direction != 0 && cardsOutOfSight > 0) ScrollTo(ListOfTab().BarValue() + direction / cardsOutOfSight);
}

void ControlShop::ScrollTo(float barValue) {
    Tween::Kill(scrolling);
    const Ref<ScrollView> list = ListOfTab();
    if (!list->IsActive()) return;
    scrolling = Tween::Value(list, list->BarValue(), barValue, tweenPosPic->duration / 2,
                             On(list, &ScrollView::SetBarValue), {.easing = Easing::Linear});
}

/// Fits the list to the window, whose width may change at any time.
void ControlShop::UpdateDraggablePanel() {
    ScrollView& list = ListOfTab();
    Panel& view = *list.Get<Panel>();
    if (!list.Object().IsActive() || view.clipSize.x == listArea->Width()) return;
    view.clipSize.x = listArea->Width();
    // While the guide holds the list, it marks the first card.
    if (!list.IsOn()) return list.Reset();
    list.SetBarValue(BarValueOf(IndexInTab(ctrItmShopLastClick)));
}

}  // namespace game
