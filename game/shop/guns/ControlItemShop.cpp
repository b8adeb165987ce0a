#include "game/shop/guns/ControlItemShop.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/ui/DragHandle.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/guns/TextIds.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {
namespace {

constexpr Colour LockedGunTint{0.3f, 0.32f, 0.36f, 1};

}  // namespace

void ControlItemShop::Describe(ClassList<ControlItemShop>& it) {
    FIELDS(gunName, pic, waitingObj, errorObj, downloadIcon, goLockIcon, lbLevelUnlock, spEquipped, spOnwer, obSale,
           arrivedNotice, recommendNotice, priceIcon, price);
    METHODS(OnClick);
}

void ControlItemShop::SetDataView(Row<ItemConfig> gun, Ref<ScrollView> list) {
    itemConfig = gun;
    if (!gun) return;
    Get<DragHandle>()->view = list;
    Refresh();
}

void ControlItemShop::Refresh() {
    for (const Ref<SceneObject> mark : {waitingObj, errorObj, downloadIcon}) mark->SetOn(false);
    gunName->SetText(itemConfig ? ShownNameOf(itemConfig->idItem) : "NULL");
    if (!itemConfig) return;
    ShowPicture();
    ShowMarks();
}

void ControlItemShop::OnFrame() {
    if (!hasPicture && itemConfig && ZSystem::IsGunAnimDataInCache(itemConfig->animName)) Refresh();
}

/// A model that the device does not hold is downloaded only when its card is chosen.
void ControlItemShop::ShowPicture() {
    ZSystem& hub = *ZSystem::instance();
    hasPicture = FindGunModel(*itemConfig);
    pic->Show(itemConfig->idItem, GunSkinManager::WornSkinIndex(itemConfig->idItem));
    if (hasPicture) return;
    if (!IsGunModelOnDevice(*itemConfig)) return (hub.isNetworkAvailable() ? downloadIcon : errorObj)->SetOn(true);

    waitingObj->SetOn(true);
    hub.RequestDownloadGunAnimDataFromCDN(itemConfig->animName, {}, On(this, [this](int /*error*/) {
                                              waitingObj->SetOn(false);
                                              errorObj->SetOn(true);
                                          }));
}

void ControlItemShop::ShowMarks() {
    ZSystem& hub = *ZSystem::instance();
    const ItemConfig& gun = *itemConfig;
    const bool isOwned = hub.CheckHaveGun(gun.idItem);
    spOnwer->SetOn(isOwned);
    const bool isEquipped = IsGunEquipped(gun.idItem);
    spEquipped->SetOn(isEquipped);
    obSale->SetOn(hub.IsGunSale(gun.idItem));

    const bool isLocked = IsOfLaterRegion(gun) && !isOwned && gun.gunTypeSpecial == 0 && hasPicture;
    goLockIcon->SetOn(isLocked);
    lbLevelUnlock->SetText(ZUtil::ParseString(TextId::RegionOfGun, gun.levelUnlock));
    pic->Get<ScreenModel>()->colour = isLocked ? LockedGunTint : Colour();

    priceIcon->Object().SetOn(!isOwned && !IsOfLaterRegion(gun) && gun.price > 0);
    ShowPrice();

    const bool hasArrival = ArrivedPartOf(gun.idItem) != GunPartType::Total;
    arrivedNotice->SetOn(hasArrival);
    // It would cover the mark of an equipped gun.
    recommendNotice->SetOn(!hasArrival && !isEquipped && controlShop->recommendGunId == gun.idItem &&
                           controlShop->showRecommendGunText);
}

void ControlItemShop::ShowPrice() {
    const GunPrice shopPrice = ShopPriceOf(*itemConfig);
    priceIcon->SetSpriteName(shopPrice.IsCash() ? "Icon_Money0" : "Icon_Gold0");
    price->SetText(ZUtil::GetStringFormatNum(shopPrice.amount));
}

void ControlItemShop::OnClick() {
    if (ZTutorialManager::IsRunning() && itemConfig->idItem != GunInfos::MP5) return;
    controlShop->OnClickItemShop(this, true);
    controlShop->AdjustBarSliderByItem(this);
}

}  // namespace game
