#include "game/seasons/gear/GearUI.hpp"

#include <algorithm>

#include "engine/assets/Bundle.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/seasons/gear/GearItem.hpp"
#include "game/seasons/gear/GearManager.hpp"
#include "game/shop/skins/Player3DUI.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TabControl.hpp"

namespace game {
namespace {

constexpr std::string_view armorpoint = "Gear point";
constexpr std::string_view unlockatlevel = "PVP Level";

int PointsAt(const GearItem& item, int level) { return GearManager::Instance().GetGearPoint(item.Id(), level); }

float Share(int part, int whole) { return static_cast<float>(part) / static_cast<float>(std::max(whole, 1)); }

/// Also tints the pictures on the button.
void Enable(Ref<Button> button, bool isEnabled) {
    button->SetOn(isEnabled);
    for (const Ref<SceneObject> part : button->Object().Children())
        if (const Ref<Sprite> picture = part->Get<Sprite>())
            picture->SetColour(isEnabled ? button->normalColour : button->disabledColour);
}

}  // namespace

void GearUI::Describe(ClassList<GearUI>& it) {
    FIELDS(gearItemTemplate, gridItems, Name, gearPoint, pointBar, pointGain, lbLevel, levelBar, lockBtnMedal,
           btnBuyMedal, btnBuyGold, btnUpgrade, btnEquip, lbPriceMedal, lbPriceGold, lbPriceUpgrade, lbEquip,
           lbUnlockAtLevel, rankIconControl, gridButtons, player3DRoot, Tabs, upgradeEffect);
    METHODS(Show, Hide, OnTabSelect, OnBtnBuyMedal, OnBtnBuyGold, OnBtnUpgrade, OnBtnEquip);
}

// ---- Opening and closing

void GearUI::Show() {
    GuiManager::instance()->ShowShow(Object());
    if (!player3D) MakeFigure();
    if (init)
        Refresh();
    else
        Init();
    const int* gun = Profile().equipedPVPItems.Find(DataPlayerDefault::Default_SlotEqui1);
    if (player3D && gun) player3D->RefreshGun(*gun);
}

void GearUI::Hide() { GuiManager::instance()->HideHide(Object()); }

void GearUI::MakeFigure() {
    const Ref<Bundle> bundle = *BundleUtil::pvpBundles;
    if (const Ref<Template> figure = bundle ? bundle->Get<Template>("BattlePlayerUI") : nullptr)
        player3D = Scenes::Copy(figure, player3DRoot)->Get<Player3DUI>();
}

void GearUI::Init() {
    init = true;
    for (const Row<GearRecord> record : *ConfigManager::instance()->configGear()) {
        const Ref<GearItem> item = Scenes::Copy(gearItemTemplate->Object(), gridItems->Object())->Get<GearItem>();
        item->Init(record, this);
        items.push_back(item);
        // What is worn is selected; for an empty place, the first piece.
        if (!gearSelectByTab.Has(record->gearTypeId) || item->status() == GearItem::GearItemStatus::Equiped)
            Select(item);
    }
    if (player3D) player3D->RefreshSkin(gearSelectByTab);
    OnTabChange(Tabs->curTabId);
}

void GearUI::Refresh() {
    for (const Ref<GearItem> item : items) {
        item->Refresh();
        item->Object().SetOn(item->Type() == curTabSelect);
    }
    gridItems->LayOut();
    RefreshItemInfo(*SelectedItem());
}

// ---- Choosing

void GearUI::OnTabSelect() {
    if (init) OnTabChange(Tabs->curTabId);
}

void GearUI::OnTabChange(int tabindex) {
    curTabSelect = static_cast<GearType>(tabindex + 1);
    Refresh();
}

void GearUI::OnGearClick(Ref<GearItem> item) {
    if (item == SelectedItem()) return;
    Select(item);
    RefreshItemInfo(*item);
}

void GearUI::Select(Ref<GearItem> item) {
    Ref<GearItem>& selected = gearSelectByTab[static_cast<int>(item->Type())];
    if (selected) selected->SetSelected(false);
    selected = item;
    item->SetSelected(true);
}

Ref<GearItem> GearUI::SelectedItem() const { return gearSelectByTab.At(static_cast<int>(curTabSelect)); }

Ref<GearItem> GearUI::GetGearById(int id) const {
    const auto found = std::ranges::find_if(items, [id](const Ref<GearItem> item) { return item->Id() == id; });
    return found == items.end() ? nullptr : *found;
}

// ---- The selected piece

void GearUI::RefreshItemInfo(const GearItem& item) {
    if (player3D) player3D->RefreshSkin(item);
    Name->SetText(ZUtil::GetString(item.gearrecord->nameId));
    ShowPoints(item);
    if (item.IsOwned())
        ShowOwned(item);
    else
        ShowOffer(item);
    gridButtons->LayOut();
}

void GearUI::ShowPoints(const GearItem& item) {
    const int now = PointsAt(item, item.Level());
    const int gain = item.IsOwned() && item.Level() < item.MaxLevel() ? PointsAt(item, item.Level() + 1) - now : 0;
    gearPoint->SetText(fmt::format("{}: {}", ZUtil::GetString(armorpoint), now) +
                       (gain > 0 ? fmt::format("[00FF00] + {}", gain) : ""));

    int highest = 1;
    for (const Ref<GearItem> other : items)
        if (other->Type() == item.Type()) highest = std::max(highest, PointsAt(*other, other->MaxLevel()));
    pointBar->SetFill(Share(now, highest));
    pointGain->SetFill(Share(now + gain, highest));
    lbLevel->SetText(fmt::format("{}/{}", std::min(item.Level(), item.MaxLevel()), item.MaxLevel()));
    levelBar->SetFill(Share(item.Level(), item.MaxLevel()));
}

void GearUI::ShowOffer(const GearItem& item) {
    const GearRecord& piece = *item.gearrecord;
    const bool isLocked = item.status() == GearItem::GearItemStatus::Locked;
    lockBtnMedal->SetOn(isLocked && piece.priceMedal > 0);
    btnBuyMedal->Object().SetOn(piece.priceMedal > 0);
    Enable(btnBuyMedal, !isLocked);
    btnBuyGold->Object().SetOn(piece.priceGold > 0);
    btnUpgrade->Object().SetOn(false);
    btnEquip->Object().SetOn(false);

    lbPriceMedal->SetText(ZUtil::GetStringFormatNum(piece.priceMedal));
    lbPriceGold->SetText(ZUtil::GetStringFormatNum(piece.priceGold));
    if (!isLocked) return;
    lbUnlockAtLevel->SetText(fmt::format("{} {}", ZUtil::GetString(unlockatlevel), piece.levelUnlock));
    rankIconControl->InitIcon(piece.levelUnlock);
}

void GearUI::ShowOwned(const GearItem& item) {
    lockBtnMedal->SetOn(false);
    btnBuyMedal->Object().SetOn(false);
    btnBuyGold->Object().SetOn(false);
    btnUpgrade->Object().SetOn(true);
    btnEquip->Object().SetOn(true);

    const bool isWorn = item.status() == GearItem::GearItemStatus::Equiped;
    Enable(btnEquip, !isWorn);
    lbEquip->SetText(isWorn ? "EQUIPED" : "EQUIP");
    const bool canRise = item.Level() < item.MaxLevel();
    Enable(btnUpgrade, canRise);
    const int price = canRise ? GearManager::Instance().GetPriceUpgrade(item.Id(), item.Level()) : 0;
    lbPriceUpgrade->SetText(ZUtil::GetStringFormatNum(price));
}

// ---- Buying, improving, putting on

void GearUI::OnBtnBuyMedal() { AskToBuy(PriceType::PricePVPMedal, SelectedItem()->gearrecord->priceMedal); }

void GearUI::OnBtnBuyGold() { AskToBuy(PriceType::PriceTypePay, SelectedItem()->gearrecord->priceGold); }

void GearUI::AskToBuy(PriceType currency, int price) {
    ShowPriceBox(ZUtil::GetString(SelectedItem()->gearrecord->nameId), TextId::UnlockQuestion, currency, price,
                 On(this, [=, this] { Buy(currency, price); }));
}

void GearUI::Buy(PriceType currency, int price) {
    const Ref<GearItem> item = SelectedItem();
    if (item->IsOwned() || !ZSystem::instance()->Pay(currency, price)) return;
    GearManager::Instance().UserBuyGear(item->Id());
    item->Refresh();
    RefreshItemInfo(*item);
}

void GearUI::OnBtnUpgrade() {
    const Ref<GearItem> item = SelectedItem();
    const int price = GearManager::Instance().GetPriceUpgrade(item->Id(), item->Level());
    ShowPriceBox(ZUtil::GetString(item->gearrecord->nameId), TextId::UpgradeQuestion, PriceType::PricePVPMedal, price,
                 On(this, [=, this] { Upgrade(price); }));
}

void GearUI::Upgrade(int price) {
    const Ref<GearItem> item = SelectedItem();
    if (item->Level() >= item->MaxLevel() || !ZSystem::instance()->Pay(PriceType::PricePVPMedal, price)) return;
    GearManager::Instance().UpgradeGear(item->Id());
    item->Refresh();
    item->PlayUpgradeEffect(upgradeEffect);
    RefreshItemInfo(*item);
}

void GearUI::OnBtnEquip() {
    const Ref<GearItem> item = SelectedItem();
    GearManager::Instance().EquipGear(item->Type(), item->Id());
    Refresh();
}

}  // namespace game
