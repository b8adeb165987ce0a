#include "game/missions/equip/BattleEquip.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/BattleBoosts.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigPlayerArmor.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/equip/Armour.hpp"
#include "game/missions/equip/ChosenBoostsKeeper.hpp"
#include "game/missions/equip/EnterBattleWarning.hpp"
#include "game/missions/equip/EquippedBoostControl.hpp"
#include "game/missions/equip/GunSlotView.hpp"
#include "game/missions/equip/InventoryBoostControl.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/social/GuiFBEvent.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/skins/ControlGloveSkin.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {
namespace {

constexpr int EffectTweenGroups[] = {1, 1002};
constexpr int PromotedArmorLevel = 10;
constexpr float PriceIconScale = 0.8f;
constexpr float DurabilityAlpha = 200 / 255.f;
constexpr float GloveScale = 0.3f;

void FitToSprite(Sprite& sprite, float scale) {
    sprite.NaturalSize();
    sprite.Object().SetLocalScale(scale);
}

}  // namespace

void BattleEquip::Describe(ClassList<BattleEquip>& it) {
    FIELDS(btnExit, posShowItem, hintDialog, battleWarning, posShowGun1, posShowGun2, iconGre, iconAid, numlbGre,
           numlbAid, armorLock, iconArmor, iconUpgradePrice, lbArmorLevel, lbArmorDurability, lbArmorUnlock,
           lbUpgradePrice, lbRepairPrice, btnRepair, promoUpgrade, gloveSkin, iconHand, waitingObj, errorObj,
           arrIBoostCtrl, arrEBoostCtrl, lbBoostName, lbBoostDetail);
    METHODS(Init, AutoScaleIphoneX, AutoScale34, OnPlayClick, OnCloseClick, OnUpgradeClick, OnRepairClick,
            OnChangeGunClick, OnChangeGun1Click, OnChangeGun2Click, OnSwitchGunClick, OnBuyGreClick, OnBuyAidClick,
            OnHandClick, OnHintClick, ShowEff);
}

// ---- Opening and closing

void BattleEquip::Init() {
    ZSystem& hub = *ZSystem::instance();
    hub.AidKitCountChange.Add(this, &BattleEquip::AidKitCountChange);
    hub.GrenadesCountChange.Add(this, &BattleEquip::GrenadesCountChange);
    hub.InventoryBoostItemChange.Add(this, &BattleEquip::InventoryBoostItemChange);
    hub.ArmorItemChange.Add(this, &BattleEquip::ArmorItemChange);
    for (Event<>* change : {&hub.EquipedItemsChange, &hub.AmmoChange, &hub.InventoryChange})
        change->Add(this, &BattleEquip::EquipedItemsChange);
    LoadingManager::instance()->LoadingSceneStart.Add(this, &BattleEquip::LoadingSceneStart);
    GuiManager::instance()->Object().GetOrAdd<ChosenBoostsKeeper>()->screen = this;

    for (const Ref<InventoryBoostControl> cell : arrIBoostCtrl) {
        cell->battleEquip = this;
        cell->Init();
    }
    for (const Ref<EquippedBoostControl> cell : arrEBoostCtrl) {
        cell->battleEquip = this;
        cell->Init();
    }
    Object().SetOn(false);
    ShowGloveSkin(false);
    ShowGloveStatus(false, false);
    ClearBoosts();
}

void BattleEquip::AutoScaleIphoneX() { MoveClearOfNotch(*btnExit); }

void BattleEquip::ShowMe() {
    // The glove panel opens the screen again while boosts are chosen, and a failed load must still refund those.
    ZSystem& hub = *ZSystem::instance();
    std::erase_if(hub.boostUsedInBattle, [](BoostItems boost) { return !IsBoostInUse(boost); });

    GuiManager::instance()->ShowShow(Object());
    for (const Ref<WidgetTween> tween : Object().AllBelow<WidgetTween>(Which::Any)) tween->Restart();
    battleWarning->Hide();
    hintDialog->SetOn(false);
    posShowItem->SetOn(true);
    ShowGloveSkin(false);
    ShowGloveStatus(false, false);
    ShowBoostText("Choose your boost(s)", "");
    RefreshShow();
}

void BattleEquip::Hide() {
    // A later purchase in the bank must not choose a boost on the closed screen.
    curInvtBoostControl = nullptr;
    GuiManager::instance()->HideHide(Object());
}

void BattleEquip::Close() {
    Hide();
    GuiFBEvent::Hide();
}

/// The map is loaded over the open screen when the battle could not be loaded; the hub has given its boosts back.
void BattleEquip::LoadingSceneStart() {
    Close();
    if (ZSystem::instance()->curSceneID == SceneID::Map) ClearBoosts();
}

void BattleEquip::ShowEff() {
    for (const int group : EffectTweenGroups) WidgetTween::RestartBelow(Object(), group);
}

// ---- What the player takes along

void BattleEquip::RefreshShow() {
    lbArmorUnlock->SetText(Fill(ZUtil::GetString("Unlock at Rank {0}"), DataPlayerDefault::Default_LevelGetArmor));
    EquipedItemsChange();
    AidKitCountChange();
    GrenadesCountChange();
    ArmorItemChange();
    InventoryBoostItemChange();
    UpdateHandSkinBoost();
}

void BattleEquip::EquipedItemsChange() {
    if (ZSystem::instance()->curSceneID != SceneID::Map) return;
    posShowGun1->Show(FirstSlot);
    posShowGun2->Show(SecondSlot);
}

void BattleEquip::AidKitCountChange() {
    ShowItemCount(*iconAid, *numlbAid, "ItemAID", ZSystem::instance()->aidKitCount());
}

void BattleEquip::GrenadesCountChange() {
    ShowItemCount(*iconGre, *numlbGre, "ItemGra", ZSystem::instance()->grenadesCount());
}

void BattleEquip::ArmorItemChange() {
    const ZSystem& hub = *ZSystem::instance();
    const int armorId = hub.userData->curArmor;
    const InfoArmor* armor = hub.userData->armor.Find(armorId);
    armorLock->SetOn(!armor);
    if (!armor) return ShowNoArmor();
    lbArmorLevel->SetText("LV." + ToText(armor->level));

    PriceType currency{};
    lbUpgradePrice->SetText(ZUtil::GetStringFormatNum(Armour::UpgradePrice(hub, currency)));
    iconUpgradePrice->SetSpriteName(currency == PriceType::PriceTypeGame ? "Icon_Money0" : "Icon_Gold0");
    FitToSprite(*iconUpgradePrice, PriceIconScale);
    lbRepairPrice->SetText(ZUtil::GetStringFormatNum(Armour::RepairPrice(hub)));

    std::string durability;
    const Colour wear = Armour::Tint(hub, durability);
    iconArmor->SetColour(wear);
    lbArmorDurability->SetText(durability);
    lbArmorDurability->SetColour(wear.WithAlpha(DurabilityAlpha));

    const Row<ConfigPlayerArmorRecord> kind =
        ConfigManager::instance()->configPlayerArmor()->GetConfigPlayerRecordByID(armorId);
    btnRepair->SetOn(kind && armor->durability < kind->GetTotalArmor(armor->level));
    promoUpgrade->Object().SetOn(armor->level == PromotedArmorLevel);
    if (armor->level == PromotedArmorLevel) promoUpgrade->Restart();
}

void BattleEquip::ShowNoArmor() {
    for (const Ref<Label> label : {lbArmorLevel, lbArmorDurability, lbUpgradePrice, lbRepairPrice}) label->SetText("0");
    btnRepair->SetOn(false);
    promoUpgrade->Object().SetOn(false);
}

// ---- The gloves

bool BattleEquip::IsHandSkin() { return !Profile().listHandSkin.empty(); }

void BattleEquip::ShowGloveSkin(bool isShow) { gloveSkin->Object().SetOn(isShow); }

void BattleEquip::UpdateHandSkinBoost() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<HandSkinRecord> gloves =
        ConfigManager::instance()->configHandSkin()->GetIDSkinRecords(hub->userData->curHandSkin);
    if (!gloves) return;
    iconHand->SetAtlas(nullptr);
    iconHand->SetSpriteName(gloves->picName);
    if (ShowGlovePicture()) return;

    const bool isCached = DownloadManager::Instance()->IsBundleCached(BundleFile(gloves->picName));
    if (!isCached && !hub->isNetworkAvailable()) return ShowGloveStatus(false, true);
    ShowGloveStatus(true, false);
    const auto showOutcome = On(this, [this] { ShowGloveStatus(false, !ShowGlovePicture()); });
    hub->RequestDownloadSkinFromCDN(gloves->picName, showOutcome, showOutcome);
}

/// False while no atlas holds it.
bool BattleEquip::ShowGlovePicture() {
    if (!ZUtil::CheckAtlasGloveHaveSprite(iconHand)) return false;
    FitToSprite(*iconHand, GloveScale);
    return true;
}

void BattleEquip::ShowGloveStatus(bool isWaiting, bool hasFailed) {
    waitingObj->SetOn(isWaiting);
    errorObj->SetOn(hasFailed);
}

// ---- The buttons

void BattleEquip::OnCloseClick() {
    if (gloveSkin->Object().IsOn()) {
        ShowGloveSkin(false);
        posShowItem->SetOn(true);
        return;
    }
    ZSystem::instance()->CheckReStoreBoostIfUnused();
    Hide();
}

void BattleEquip::OnUpgradeClick() { Armour::AskToUpgrade(*ZSystem::instance()); }

void BattleEquip::OnRepairClick() { Armour::AskToRepair(*ZSystem::instance()); }

void BattleEquip::OnChangeGunClick() { ControlShop::ShowShop(); }

void BattleEquip::OnChangeGun1Click() { ControlShop::ShowShop(GunInSlot(FirstSlot), false, false); }

void BattleEquip::OnChangeGun2Click() { ControlShop::ShowShop(GunInSlot(SecondSlot), false, false); }

void BattleEquip::OnSwitchGunClick() { ZSystem::instance()->SwitchItemsEquiped(); }

void BattleEquip::OnBuyGreClick() { GuiPayment::ShowPayment(BankShopTab::Item); }

void BattleEquip::OnBuyAidClick() { GuiPayment::ShowPayment(BankShopTab::Item, GuiPayment::OpenAtAidKits); }

void BattleEquip::OnHandClick() {
    posShowItem->SetOn(false);
    gloveSkin->InitToShow();
    ShowGloveSkin(true);
}

void BattleEquip::OnHintClick() { hintDialog->SetOn(!hintDialog->IsOn()); }

}  // namespace game
