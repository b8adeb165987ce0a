#include "game/payments/bank/GuiPayment.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/payments/bank/GuiPaymentItem.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/ScreenLayout.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {
namespace {

using enum SubMapState;

constexpr Colour IdleTabColour = Colour::FromBytes(127, 127, 127);
constexpr float NotchRoom = 80;

/// The offers of what an event's screen sends the player to the bank for; none for any other screen.
std::optional<RecommendPackType> TokensFor(SubMapState screen) {
    switch (screen) {
    case MAP_STATE_EVENT: return RecommendPackType::EVENT_TOKEN;
    case MAP_STATE_MONKEYEVENT: return RecommendPackType::MONKEY_EVENT_TOKEN;
    default: return std::nullopt;
    }
}

void SetXY(SceneObject& object, std::optional<float> x, float y) {
    const Vec3 place = object.LocalPosition();
    object.SetLocalPosition({x.value_or(place.x), y, place.z});
}

}  // namespace

void GuiPayment::Describe(ClassList<GuiPayment>& it) {
    FIELDS(posShowItem, row, wItem, hItem, draggablePanel, rowFrame, Tabs, TabIcons, TabNames, goInvenPack, goInvenGold,
           goInvenCash, goInvenMedal, goInvenItem, goInvenExtra, PromoPackTemplate, noOffersNote, lbSaleOfBoost,
           lbSaleOffCash, BigBank_TagGroup, BigBank_TagGroup_BG, BigBank_Tabs, BigBank_Exit);
    FIELDS(textGrenadesCount, textAidKitCount, textMedalCount, textBoost1, textBoost2, textBoost3, textBoost4,
           textBoost5, textBoost6, textBoost7, textBoost8, spBoost1Infi, spBoost2Infi, spBoost5Infi, spBoost8Infi,
           goXBoost1InfiBullet, goXBoost2NoReload, goXBoost5DoubleCash, goXBoost8NeverRepair, goOverYellow);
    METHODS(Init, UpdateDraggablePanel, AutoScaleIphoneX, AutoScale34, OnCloseClick, TagPackClick, TagGoldClick,
            TagCashClick, TagMedalClick, TagItemClick, TagGreItemClick, TagAidItemClick, TagExtraClick);
}

// ---- Opening and closing

void GuiPayment::Init() {
    *made = this;
    isInitialised = false;
    ShowBoostSale();
    GuiManager::instance()->manualScale->isScaleChanged.AddSingle(this, &GuiPayment::AutoScale34);
    Object().SetOn(false);
}

void GuiPayment::AddCallback() {
    ZSystem& hub = *ZSystem::instance();
    hub.AidKitCountChange.Add(this, &GuiPayment::AidKitCountChange);
    hub.GrenadesCountChange.Add(this, &GuiPayment::GrenadesCountChange);
    hub.InventoryBoostItemChange.Add(this, &GuiPayment::InventoryBoostItemChange);
    hub.idBoostSaleChange.Add(this, &GuiPayment::ShowBoostSale);
    hub.PvPMedalChange.Add(this, &GuiPayment::PvPMedalChange);
    hub.PvPMedalChangeInvi.Add(this, &GuiPayment::PvPMedalChange);
    LoadingManager::instance()->LoadingSceneStart.Add(this, &GuiPayment::LoadingSceneStart);
}

void GuiPayment::ShowPayment(BankShopTab tab, std::optional<int> parameter) {
    ZSystem& hub = *ZSystem::instance();
    GuiManager& screens = *GuiManager::instance();
    GuiPayment& bank = *screens.guiPayment();
    if (hub.subMapState() != MAP_STATE_BANK) {
        bank.saveSubState = hub.subMapState();
        hub.SetSubMapState(MAP_STATE_BANK);
        if (bank.saveSubState == MAP_STATE_EVENT) *previousSubStateIsLazyEvent = true;
        hub.CheckForHidingAd();
    }
    screens.ShowShow(bank.Object());
    if (!bank.isInitialised) bank.InitAllBankingGUI();
    bank.ReadyShowPayment(tab, parameter);
    DailyQuestManager::Counter(DailyQuestType::EnterStore);
}

void GuiPayment::ReadyShowPayment(BankShopTab tab, std::optional<int> parameter) {
    switch (tab) {
    case BankShopTab::Pack: return ShowRecommentPack();
    case BankShopTab::PayMoney: return ShowGoldPayment();
    case BankShopTab::GameMoney: return ShowCashPayment();
    case BankShopTab::PvPMedal: return ShowMedalPayment();
    case BankShopTab::Item: return parameter == OpenAtAidKits ? ShowAidItem() : ShowItem();
    case BankShopTab::Extra: return ShowExtra(parameter);
    }
}

Routine GuiPayment::TryShowPayment(BankShopTab tab, std::optional<int> parameter) {
    co_await EndOfFrame{};
    ReadyShowPayment(tab, parameter);
}

void GuiPayment::OnCloseClick() {
    ZSystem& hub = *ZSystem::instance();
    hub.SetSubMapState(saveSubState);
    if (saveSubState == MAP_STATE_NONE) hub.CheckForShowingAd();
    if (saveSubState == MAP_STATE_EVENT) *previousSubStateIsLazyEvent = false;
    hub.SaveGame();
    GuiManager::instance()->HideHide(Object());
    if (const int wanted = std::exchange(idItemBuy, ShopItems::None); wanted != ShopItems::None)
        ControlMap2D::battleEquip()->AutoUseBoost(wanted);
}

void GuiPayment::LoadingSceneStart() {
    const ZSystem& hub = *ZSystem::instance();
    // Closing a closed bank would bring back the screen state of its last opening.
    const bool isOpen = IsActive() || hub.subMapState() == MAP_STATE_BANK;
    if (isOpen && hub.curSceneID != SceneID::Map) OnCloseClick();
}

// ---- Tabs

void GuiPayment::ShowExtra(std::optional<int> id) {
    if (id) idItemBuy = *id;
    ShowTab(TabIndex::Extra);
}

void GuiPayment::ShowTab(TabIndex tab, float offset) {
    curTagIndex = tab;
    RefreshShowTag(offset);
}

void GuiPayment::RefreshShowTag(float offset) {
    ShowTabStrip();
    ListCurrentTab();
    Run(UpdateScrollBar(HighlightWantedItem().value_or(offset)));
}

void GuiPayment::ShowTabStrip() {
    const std::array panels{goInvenPack, goInvenGold, goInvenCash, goInvenMedal, goInvenItem, goInvenExtra};
    for (std::size_t tab = 0; tab < panels.size(); ++tab) {
        const bool isCurrent = tab == Slot(curTagIndex);
        posShowItem[tab]->SetOn(isCurrent);
        panels[tab]->SetOn(isCurrent);
        SwitchButton(*Tabs[tab], !isCurrent);
        TabIcons[tab]->SetColour(isCurrent ? Colour{} : IdleTabColour);
        TabNames[tab]->SetColour(isCurrent ? Colour{} : IdleTabColour);
    }
}

void GuiPayment::ListCurrentTab() {
    switch (curTagIndex) {
    case TabIndex::Pack:
        InitRecommendPack();
        *ZSystem::showNotiForPromoPack = false;
        return ZSystem::instance()->CallCheckPromoNotification();
    case TabIndex::Gold: return InitGoldPack();
    case TabIndex::Cash: return InitCashPack();
    case TabIndex::Medal: PvPMedalChange(); return InitMedalPack();
    case TabIndex::Item:
        AidKitCountChange();
        GrenadesCountChange();
        return InitItemPack();
    case TabIndex::Extra: InventoryBoostItemChange(); return InitBoostPack();
    case TabIndex::Total: return;
    }
}

/// From its start the row slides in by half a card, which shows that it can be moved.
Routine GuiPayment::UpdateScrollBar(float offset) {
    co_await EndOfFrame{};
    draggablePanel->SetBarValue(offset);
    const SceneObject& cards = *posShowItem[Slot(curTagIndex)];
    if (offset != StartOfRow || cards.ChildCount() == 0) co_return;
    const float halfACard = std::trunc(cards.Child(0)->Get<Widget>()->Width() / 2);
    draggablePanel->MoveBy({halfACard * cards.LocalScale().x, 0});
    draggablePanel->KeepWithinEnds();
}

bool GuiPayment::IsWanted(const PromoPackObject& offer) const {
    switch (curTagIndex) {
    case TabIndex::Pack: return offer.crtType == TokensFor(saveSubState);
    case TabIndex::Extra: return idItemBuy != ShopItems::None && offer.purchaseIdOfBtn == -idItemBuy;
    default: return false;
    }
}

std::optional<float> GuiPayment::HighlightWantedItem() {
    std::optional<float> place;
    posShowItem[Slot(curTagIndex)]->ForEachChild([&](SceneObject& card) {
        if (const Ref<GuiPaymentItem> pack = card.Get<GuiPaymentItem>()) pack->RefreshOverYellow(idItemBuy);
        const Ref<PromoPackObject> offer = card.Get<PromoPackObject>();
        if (!offer || !IsWanted(*offer)) return;
        offer->Highlight();
        if (!place) place = card.LocalPosition().x / std::max(1.f, rowLength - PromoPackObject::NarrowWidth);
    });
    const std::string wanted = "IconOver" + ToText(idItemBuy);
    for (const Ref<SceneObject> icon : goOverYellow->Children()) icon->SetOn(icon->name == wanted);
    return place;
}

// ---- Fitting the screen

void GuiPayment::OnFrame() {
    if (saveSizebackAll != UiRoot::Screen().Size().x) UpdateDraggablePanel();
}

void GuiPayment::UpdateDraggablePanel() {
    saveSizebackAll = UiRoot::Screen().Size().x;
    const bool hasNotch = GuiManager::instance()->manualScale->isIphoneX;
    const float place = draggablePanel->BarValue();
    draggablePanel->Get<Panel>()->clipSize.x = saveSizebackAll - (hasNotch ? NotchRoom : 0);
    draggablePanel->SetBarValue(place);
}

void GuiPayment::AutoScaleIphoneX() { MoveClearOfNotch(*BigBank_Exit); }

void GuiPayment::AutoScale34() {
    SceneObject& band = BigBank_TagGroup_BG->Object();
    wideLayout.Restore({BigBank_TagGroup, BigBank_Tabs, BigBank_Exit, &band});
    if (!GuiManager::instance()->manualScale->isScale) return;

    SetXY(*BigBank_TagGroup, 422, 36.6f);
    BigBank_TagGroup->SetLocalScale(0.82f);
    SetXY(band, {}, 211);
    band.SetLocalScale({1, 0.72f, 1});
    SetXY(*BigBank_Tabs, {}, 50);
    BigBank_Tabs->SetLocalScale(0.8f);
    ManualScale::SetUpButton(BigBank_Exit, 0.8f, 29, 281);
}

}  // namespace game
