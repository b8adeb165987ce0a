#include "game/shop/guns/ControlShop.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/OverHeatUIControl.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/missions/panel/ControlMission.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlItemEquiped.hpp"
#include "game/shop/guns/ControlItemShop.hpp"
#include "game/shop/guns/ControlItemShopUpgradeEffect.hpp"
#include "game/shop/guns/ControlItemUpgrade.hpp"
#include "game/shop/guns/TextIds.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ScreenLayout.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr int EntranceTweens = 1;
constexpr std::string_view UsualPocketOfGoldPrice = "4.99";

Row<ItemConfig> GunRow(int gunId) { return ConfigManager::instance()->configItem()->GetConfigByID(gunId); }

void TellEventOfPieces() {
    if (!*EventGunTrial::HAS_INSTANCE) return;
    const Ref<EventGunTrial> event = GuiManager::instance()->eventGunTrial();
    if (event->isUpdateProcessPieceFormShop) event->UpdateData();
}

}  // namespace

void ControlShop::Describe(ClassList<ControlShop>& it) {
    FIELDS(ctrInfoItemShop, ctrItemUpgrade, goSkin, goSkinDetail, obBtnClose, mainInfo, goButtons, obDialogEquip,
           controlItemEquiped1, controlItemEquiped2, goUpgradeInfo, goRequirementInfo, goPocketOfGoldPopup,
           pocketOfGoldPrice, overHeatUIControl, goTabs, gunTabs, gunTabIcons, gunTabNames, listArea, dragablePanel,
           goLeftAutoMove, goRightAutoMove, spOverSelect, tweenPosPic, mL);
    METHODS(Init, HideShop, CloseUpgradePart, EquipItem, EquipItemRefresh, OnOKDialogEqui, OnExitClick,
            PocKetOfGoldPopup_Close_OnClick, PocKetOfGoldPopup_GetIt_OnClick, ShowUpgradeInfo, HideUpgradeInfo, ShowEff,
            HandgunTab_OnClick, RifleTab_OnClick, ShotgunTab_OnClick, OnDrag, MoveDone, LockItemShopOnTutorial);
}

// ---- Opening and closing

Ref<ControlShop> ControlShop::instance() { return GuiManager::instance()->controlShop(); }

void ControlShop::Init() {
    *made = this;
    InitShopAllItem();
    ZSystem& hub = *ZSystem::instance();
    hub.InventoryChange.Add(this, &ControlShop::InventoryChange);
    for (Event<>* change : {&hub.GamemoneyChange, &hub.GamemoneyChangeInvi})
        change->Add(this, &ControlShop::ShowPrices);
    if (GuiManager::instance()->manualScale->isIphoneX) ComputeIphoneX();
}

void ControlShop::ComputeIphoneX() {
    MoveClearOfNotch(*obBtnClose);
    ctrItemUpgrade->ComputeIphoneX();
}

void ControlShop::ShowShop(int idGunRecommend, bool showRecommendText, bool showRequirementInfo) {
    instance()->Open(idGunRecommend, showRecommendText, showRequirementInfo);
}

void ControlShop::Open(int idGunRecommend, bool showRecommendText, bool showRequirementInfo) {
    ZSystem& hub = *ZSystem::instance();
    recommendGunId = idGunRecommend;
    showRecommendGunText = showRecommendText;
    if (hub.subMapState() == SubMapState::MAP_STATE_NONE) {
        hub.SetSubMapState(SubMapState::MAP_STATE_SHOP);
        hub.CheckForHidingAd();
    }
    GuiManager::instance()->ShowShow(Object());

    // A screen that closed all dialogs may have left any of these open.
    needToCloseShop = false;
    if (ctrItemUpgrade->Object().IsOn()) CloseUpgradePart();
    for (const Ref<SceneObject> cover : {obDialogEquip, goSkin, goSkinDetail, goUpgradeInfo}) cover->SetOn(false);
    RefreshAllItem();
    ShowRecommendInfo(showRequirementInfo);

    const int lastGun = ctrItmShopLastClick ? ctrItmShopLastClick->itemConfig->idItem : GunInSlot(FirstSlot);
    ShowGun(idGunRecommend != NoGun ? idGunRecommend : lastGun);
    for (const Ref<ScrollView> list : dragablePanel) list->canDrag = !ZTutorialManager::IsRunning();
    CheckPocketOfGoldPopup();
}

void ControlShop::HideShop() {
    if (ctrInfoItemShop->upgradeeffect->IsPlaying()) return;
    ZSystem& hub = *ZSystem::instance();
    if (hub.subMapState() == SubMapState::MAP_STATE_SHOP) {
        hub.SetSubMapState(SubMapState::MAP_STATE_NONE);
        hub.CheckForShowingAd();
    }
    controlItemEquiped1->curIDNeedEquip = controlItemEquiped2->curIDNeedEquip = 0;
    GuiManager::instance()->HideHide(Object());
    obDialogEquip->SetOn(false);
}

void ControlShop::LeaveForOtherMode() {
    HideShop();
    const Ref<GuiManager> gui = GuiManager::instance();
    if (gui->IsScreenActive(ScreenId::battleEquip)) {
        ZSystem::instance()->CheckReStoreBoostIfUnused();
        gui->battleEquip()->Close();
    }
    if (gui->IsScreenActive(ScreenId::controlMission)) gui->controlMission()->OnCloseClick();
}

void ControlShop::OnExitClick() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.gameCurState() == GameState::GAME_STATE_CHECK_SAVEGAME && hub.goSuperMenu && hub.goSuperMenu->IsActive())
        hub.AskToExitGame();
    if (hub.gameCurState() != GameState::GAME_STATE_MAP) return;

    if (IsEquipDialogOpen()) OnOKDialogEqui();
    hub.SaveGame();
    if (goSkinDetail->IsOn())
        ctrInfoItemShop->OnCloseSkinDetailClick();
    else if (goSkin->IsOn())
        ctrInfoItemShop->OnCloseSkinClick();
    else if (hub.idGunSale() != 0)
        AskToLeaveSale();
    else
        HideShop();
    TellEventOfPieces();
}

void ControlShop::AskToLeaveSale() {
    const auto leave = On(this, [this] {
        ZSystem::instance()->SetIdGunSale(0);
        HideShop();
    });
    ZMessageBox::instance()->Show(ZMessageType::Question, "Warning!", "Do you want to leave this offer",
                                  CloseBoxThen(leave), ZMessageBox::Closing());
}

void ControlShop::ShowEff() { WidgetTween::RestartBelow(Object(), EntranceTweens); }

// ---- Refreshing

void ControlShop::RefreshAllItem() {
    for (const Cards& cards : listControlItemShop)
        for (const Ref<ControlItemShop> card : cards) card->Refresh();
    ctrInfoItemShop->Refresh();
    if (overHeatUIControl) overHeatUIControl->ForceRefreshView();
    // The info panel has just written the stat rows, which the page of parts shares.
    if (ctrItemUpgrade->Object().IsOn()) ctrItemUpgrade->Refresh();
}

/// The first rifle's follows the purse.
void ControlShop::ShowPrices() {
    for (const Cards& cards : listControlItemShop)
        for (const Ref<ControlItemShop> card : cards) card->ShowPrice();
    ctrInfoItemShop->ShowShopPrice();
}

Routine ControlShop::RefreshAllItem(float delay) {
    co_await Seconds(delay);
    RefreshAllItem();
}

void ControlShop::RefreshItemLastClick() {
    if (ctrItmShopLastClick) ctrItmShopLastClick->Refresh();
}

// ---- The page of parts

void ControlShop::ShowGunPage(bool isShown) {
    for (SceneObject* part : {&goTabs->Object(), &listArea->Object(), &*goButtons}) part->SetOn(isShown);
}

void ControlShop::ShowUpgradePart(bool closeShopWhenGoBack, const Requirements& requirements, GunPartType partType) {
    ShowGunPage(false);
    ctrItemUpgrade->Show(requirements, partType);
    needToCloseShop = closeShopWhenGoBack;
}

void ControlShop::CloseUpgradePart() {
    if (ctrInfoItemShop->upgradeeffect->IsPlaying()) return;
    ShowGunPage(true);
    ctrItemUpgrade->Hide();
    if (std::exchange(needToCloseShop, false)) HideShop();
}

// ---- The equip dialog

void ControlShop::EquipItem(int itemID) {
    controlItemEquiped1->curIDNeedEquip = controlItemEquiped2->curIDNeedEquip = itemID;
    obDialogEquip->SetOn(true);
    EquipItemRefresh();
}

void ControlShop::EquipItemRefresh() {
    controlItemEquiped1->Refresh();
    controlItemEquiped2->Refresh();
    RefreshAllItem();
}

void ControlShop::OnOKDialogEqui() {
    // The first slot last: it may take its gun from the second.
    controlItemEquiped2->OnOkEquip();
    controlItemEquiped1->OnOkEquip();
    ZSystem::instance()->SaveChange();
    obDialogEquip->SetOn(false);
    RefreshAllItem();
}

// ---- The note on the recommended gun

void ControlShop::ShowRecommendInfo(bool show) {
    goRequirementInfo->SetOn(show);
    const Ref<SceneObject> text = goRequirementInfo->Child("Text");
    const Row<ItemConfig> gun = GunRow(recommendGunId);
    const Region* region = ZSystem::instance()->regionManager().curRegion.get();
    if (!text || !gun || !region) return;
    text->Get<Label>()->SetText(ZUtil::ParseString(TextId::RegionAsksForGun, region->RegionId(),
                                                   ZUtil::GetString(TextId::FirstGunClassName + gun->gunType)));
}

void ControlShop::CheckRecommendInfo(const ItemConfig& itemConfig) {
    const Row<ItemConfig> advised = goRequirementInfo->IsOn() ? GunRow(recommendGunId) : nullptr;
    if (!advised || advised->gunType != itemConfig.gunType || itemConfig.levelUnlock < advised->levelUnlock) return;
    goRequirementInfo->SetOn(false);
    if (itemConfig.levelUnlock > advised->levelUnlock) recommendGunId = itemConfig.idItem;
}

// ---- The pocket of gold

void ControlShop::CheckPocketOfGoldPopup() {
    const bool isOffered =
        RegionManager::IsPocketOfGoldUnlock() && !Profile().boughtPocketOfGold && !wasShowingPocketOfGold;
    goPocketOfGoldPopup->SetOn(isOffered);
    if (!isOffered) return;
    wasShowingPocketOfGold = true;
    pocketOfGoldPrice->SetText(
        PaymentController::GetLocalizedPrice(PurchaseItems::PocketOfGold, UsualPocketOfGoldPrice));
}

void ControlShop::PocKetOfGoldPopup_GetIt_OnClick() {
    PaymentController::instance()->purchaseItemClick(PurchaseItems::PocketOfGold);
}

}  // namespace game
