#include "game/shop/guns/ControlInfoItemShop.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/ZMiniLoading.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlItemShopUpgradeEffect.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/ControlWeaponStats.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/guns/TextIds.hpp"
#include "game/shop/skins/ControlItemSkin.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/SwitchButton.hpp"
#include "game/ui/SwitchIfAlive.hpp"
#include "game/ui/effects/TextChangeEffect.hpp"
#include "game/ui/widgets/UIRotateObject.hpp"

namespace game {
namespace {

// Values of `gunTypeSpecial`.
constexpr int WonInWorldOps = 2;
constexpr int WonInWorldOpsSeason = 3;

constexpr float StageWidthAtFullSize = 700;

void ShowCurrency(GunPrice price, SceneObject& cashIcon, SceneObject& goldIcon) {
    cashIcon.SetOn(price.IsCash());
    goldIcon.SetOn(!price.IsCash());
}

void ShowInWornSkin(SceneObject& model, int gunId) {
    model.SetOn(true);
    model.GetOrAdd<GunPicture>()->Show(gunId, GunSkinManager::WornSkinIndex(gunId));
}

}  // namespace

void ControlInfoItemShop::Describe(ClassList<ControlInfoItemShop>& it) {
    FIELDS(upgradeeffect, controlShop, gunName, region, description, statInfo, stage, gun3droot, rotateGun, tweenPosGun,
           downloadingStatus, errorObj, buttonGrid, btnLeft, btnRight, lbLeft, lbLevelLockUpgrade, btnAmmo,
           iconCashOBAmmo, iconGoldOBAmmo, priceAmmo, curAmmolb, btnSkins);
    FIELDS(goWithCash, goLockWithCash, priceWithCash, tipLockWithCash, lockBuyGO, iconGameMoneyUnlock,
           iconPayMoneyUnlock, iconPieceGunUnlock, priceUnlocklb, textUnlocklb, btnWorldOPS, btnWorldOPSCheatGun,
           lbWQGunInfo, goSale_Left, goSale_Right, iconGameMoneyOld, iconPayMoneyOld, saleText, remainTime, priceOld);
    METHODS(BuyThisItem, UnlockClick, EquipThisItem, UpgradeThisItem, UpgradeThisItemOK, BuySomeBullet, GoWorldOPS,
            CheatGetGunWorldOPS, OnOpenSkinClick, OnCloseSkinClick, OnCloseSkinDetailClick);
}

void ControlInfoItemShop::SetDataView(Row<ItemConfig> gun, bool useFlyEffect) {
    if (useFlyEffect && gun != itemConfig) tweenPosGun->Restart();
    itemConfig = gun;
    upgradeeffect->UpgradeFinish->Stop();
    Refresh();
}

void ControlInfoItemShop::Refresh() {
    downloadingStatus->Object().SetOn(false);
    downloadingStatus->ResetCurrent();
    errorObj->SetOn(false);
    currentGunDownloading.clear();
    gunName->SetText(itemConfig ? Upper(ShownNameOf(itemConfig->idItem)) : "NULL");
    if (!itemConfig) return;

    HideAllGun();
    if (FindGunModel(*itemConfig))
        UpdateGun3DDisplay();
    else
        FetchModel();
    region->SetText(IsCraftedOnly(*itemConfig) ? ZUtil::GetString(TextId::GunIsCrafted)
                                               : ZUtil::ParseString(TextId::RegionOfGun, itemConfig->levelUnlock));
    description->SetText(ZUtil::GetString(itemConfig->idDes));
    statInfo->Show(itemConfig->idItem);
    ShowSale();
    SetStatusBTN();
    ShowAmmo();
}

void ControlInfoItemShop::OnFrame() {
    if (ZSystem::instance()->idGunSale() != 0) CountSaleDown();
    if (currentGunDownloading.empty()) return;
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    downloadingStatus->SetFValueOnly(downloads->ProgressOfBundles(currentGunDownloading, false));
    downloadingStatus->SetDes(downloads->GetDownloadBundleDetail());
}

// ---- The model

void ControlInfoItemShop::OnLateFrame() {
    const float scale = std::min(stage->Width() / StageWidthAtFullSize, 1.f);
    if (gun3droot->LocalScale().x != scale) gun3droot->SetLocalScale(scale);
}

void ControlInfoItemShop::FetchModel() {
    ZSystem& hub = *ZSystem::instance();
    if (!hub.isNetworkAvailable() && !IsGunModelOnDevice(*itemConfig)) return errorObj->SetOn(true);

    downloadingStatus->Object().SetOn(true);
    currentGunDownloading = {GunModelBundle(*itemConfig)};
    const auto showIfThere = [this] {
        if (itemConfig && FindGunModel(*itemConfig)) Refresh();
    };
    const auto showFailure = [this, gun = itemConfig](int /*error*/) {
        if (gun != itemConfig) return;
        currentGunDownloading.clear();
        downloadingStatus->Object().SetOn(false);
        errorObj->SetOn(true);
    };
    hub.RequestDownloadGunAnimDataFromCDN(itemConfig->animName, On(this, showIfThere), On(this, showFailure));
}

void ControlInfoItemShop::HideAllGun() {
    for (const auto& [gunId, model] : listgun3D) model->SetOn(false);
}

void ControlInfoItemShop::UpdateGun3DDisplay() {
    const int gunId = itemConfig->idItem;
    if (std::exchange(lastGunShow, gunId) != gunId) rotateGun->ResetRotate();
    if (const Ref<SceneObject>* built = listgun3D.Find(gunId)) return ShowInWornSkin(**built, gunId);

    const Ref<Template> original = ScreenTemplateOf(*itemConfig);
    if (!original) return errorObj->SetOn(true);
    const Ref<SceneObject> model = Scenes::Copy(original, gun3droot);
    if (const Ref<Material> material = BundleUtil::LoadGunMaterial(itemConfig->picName, itemConfig->materialName))
        for (const Ref<Renderer> renderer : model->AllBelow<Renderer>(Which::Any)) renderer->SetMaterial(material);
    listgun3D.Set(gunId, model);
    ShowInWornSkin(*model, gunId);
}

// ---- A sale

void ControlInfoItemShop::ShowSale() {
    const ItemConfig& gun = *itemConfig;
    const bool isOnSale = ZSystem::instance()->IsGunSale(gun.idItem);
    goSale_Left->SetOn(isOnSale);
    goSale_Right->SetOn(isOnSale);
    if (!isOnSale) return;
    saleText->SetText(DiscountText(static_cast<float>(gun.priceUnlock), static_cast<float>(gun.priceSale)));
    ShowCurrency(UnlockPriceOf(gun), *iconGameMoneyOld, *iconPayMoneyOld);
    priceOld->SetText(ZUtil::GetStringFormatNum(gun.priceUnlock));
}

void ControlInfoItemShop::CountSaleDown() {
    ZSystem& hub = *ZSystem::instance();
    const std::int64_t seconds = Add(hub.userData->timeSaleEnd, -ZUtil::GetNumberOfSecondsFromMilestone());
    if (seconds < 0) {
        hub.SetIdGunSale(0);
        controlShop->RefreshAllItem();
    } else if (std::exchange(saleSecondsShown, seconds) != seconds) {
        remainTime->SetText(
            Fill("[00FF00]{0} {1}", ZUtil::GetString("Remaining Time"), ZUtil::TimeToString(Saturated<int>(seconds))));
    }
}

// ---- The buttons

void ControlInfoItemShop::SetStatusBTN() {
    const int gunId = itemConfig->idItem;
    const bool isOwned = IsPlayerHaveThis(gunId);
    const bool hasModel = listgun3D.Has(gunId);
    btnLeft->Object().SetOn(isOwned && hasModel);
    btnRight->Object().SetOn(isOwned && hasModel);
    SwitchButton(*btnLeft, !IsPlayerEquippedThis(gunId));
    lbLeft->SetText(IsPlayerEquippedThis(gunId) ? "EQUIPPED" : "EQUIP");
    ShowPurchaseButtons(!isOwned && hasModel);
    buttonGrid->LayOut();
    btnSkins->SetOn(hasModel && (!GunLook::ListedSkinsOf(*itemConfig).empty() || GunSkinManager::WornSkin(gunId)));

    const int kind = itemConfig->gunTypeSpecial;
    const bool isToBeWon = !isOwned && (kind == WonInWorldOps || kind == WonInWorldOpsSeason);
    btnWorldOPS->SetOn(isToBeWon);
    btnWorldOPSCheatGun->SetOn(isToBeWon && ZSystem::instance()->isUseCheat);
    lbWQGunInfo->SetText(
        ZUtil::GetString(kind == WonInWorldOps ? TextId::WorldOpsRewardGun : TextId::WorldOpsSeasonGun));
}

void ControlInfoItemShop::ShowPurchaseButtons(bool isOffered) {
    const ItemConfig& gun = *itemConfig;
    goWithCash->SetOn(isOffered && gun.price > 0);
    ShowShopPrice();
    goLockWithCash->SetOn(IsOfLaterRegion(gun));
    tipLockWithCash->SetText(ZUtil::ParseString(TextId::RegionOfGun, gun.levelUnlock));

    const GunPrice unlock = UnlockPriceOf(gun);
    lockBuyGO->SetOn(isOffered && gun.priceUnlock > 0);
    priceUnlocklb->SetText(ZUtil::GetStringFormatNum(unlock.amount));
    textUnlocklb->SetText("BUY");
    ShowCurrency(unlock, *iconGameMoneyUnlock, *iconPayMoneyUnlock);
    iconPieceGunUnlock->SetOn(false);
    UpdateStatusPiece();
}

void ControlInfoItemShop::ShowShopPrice() {
    if (itemConfig) priceWithCash->SetText(ZUtil::GetStringFormatNum(ShopPriceOf(*itemConfig).amount));
}

void ControlInfoItemShop::UpdateStatusPiece() {
    const std::optional<Pieces> pieces = itemConfig && IsCraftedOnly(*itemConfig) ? PiecesOfGun() : std::nullopt;
    if (!pieces) return;
    priceUnlocklb->SetText(ZUtil::GetStringFormatNum(pieces->collected) + "/" +
                           ZUtil::GetStringFormatNum(pieces->needed));
    textUnlocklb->SetText("CRAFT");
    iconGameMoneyUnlock->SetOn(false);
    iconPayMoneyUnlock->SetOn(false);
    iconPieceGunUnlock->SetOn(true);
}

void ControlInfoItemShop::ShowAmmo() {
    const GunPrice price = GunPrice::Of(GetCurTypeAmmoPrice(*itemConfig), GetCurAmmoPrice(*itemConfig));
    priceAmmo->SetText(ZUtil::GetStringFormatNum(price.amount));
    ShowCurrency(price, *iconCashOBAmmo, *iconGoldOBAmmo);
    // The hub counts a gun's bullets as one full clip, with none to spare.
    curAmmolb->SetText(ToText(ZSystem::GetCurBulletGun(itemConfig->idItem)) + "/0");
}

// ---- The skin viewer

void ControlInfoItemShop::OnOpenSkinClick() {
    if (ZTutorialManager::IsRunning() || !itemConfig) return;
    SwitchIfAlive(*ControlShop::infoBonusOBTemp, false);
    controlShop->goSkin->Get<ControlItemSkin>()->SetItemConfig(itemConfig);
    controlShop->goSkin->SetOn(true);
}

void ControlInfoItemShop::OnCloseSkinClick() {
    SwitchIfAlive(*ControlShop::infoBonusOBTemp, true);
    controlShop->goSkin->SetOn(false);
}

void ControlInfoItemShop::OnCloseSkinDetailClick() { controlShop->goSkinDetail->SetOn(false); }

}  // namespace game
