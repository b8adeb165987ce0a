#include "game/offers/promos/DialogFirstPurchase.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigFirstPurchaseItem.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/promos/DialogFirstPurchaseController.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr std::pair<std::string_view, int PromoPack::*> BonusAmounts[] = {
    {"GOLD", &PromoPack::goldAmount},
    {"CASH", &PromoPack::cashAmount},
    {"GRENADE", &PromoPack::grenadeAmount},
    {"AIDKID", &PromoPack::aidKidAmount},
};

/// The boosts that are named in place of their amount.
constexpr std::pair<BoostItems, std::string_view> NamedBoosts[] = {
    {BoostItems::NoLimitBullet, "INFINITE BULLETS"},
    {BoostItems::NeverReload, "NO RELOAD"},
};
constexpr Colour NamedBoostColour{1, 0.92f, 0.016f, 1};

void PlayScale(TweenScale& tween, float from, float to, Easing easing) {
    tween.from = Vec3(from);
    tween.to = Vec3(to);
    tween.easing = easing;
    tween.Restart();
}

}  // namespace

void DialogFirstPurchase::Describe(ClassList<DialogFirstPurchase>& it) {
    FIELDS(tweenScale, btnOK, btnBuyNow, btnCancel, itemsSprite, itemsGun, itemsAmount);
    METHODS(BtnOKClick, BtnCancelClick, BtnBuyNowClick);
}

int DialogFirstPurchase::GetGunID(std::string_view picName) { return ZSystem::GetGunID(picName); }

void DialogFirstPurchase::OnStart() {
    PromoPack& bonus = *(ZSystem::instance()->firstPurchasePack = std::make_shared<PromoPack>());
    const Rows<FirstPurchaseItemRecord>& rows = ConfigManager::instance()->configFirstPurchaseItem()->GetListItem();
    for (std::size_t cell = 0; cell < std::min({rows.size(), itemsSprite.size(), itemsAmount.size()}); ++cell) {
        const FirstPurchaseItemRecord& row = *rows[cell];
        if (row.type == "NONE") {
            itemsSprite[cell]->Object().Parent()->SetLocalScale(0);
        } else if (row.type == "GUN") {
            AddGun(cell, row, bonus);
        } else {
            AddSupply(cell, row, bonus);
        }
    }
}

void DialogFirstPurchase::AddGun(std::size_t cell, const FirstPurchaseItemRecord& row, PromoPack& bonus) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(GetGunID(row.icon));
    if (!gun) return;
    bonus.listGunID.push_back(gun->idItem);
    itemsGun.at(cell)->Show(gun->idItem);
    itemsSprite[cell]->Object().Parent()->SetLocalScale(row.scale);
    itemsAmount[cell]->SetText(ZUtil::GetString(gun->idName));
}

void DialogFirstPurchase::AddSupply(std::size_t cell, const FirstPurchaseItemRecord& row, PromoPack& bonus) {
    const Ref<Sprite> icon = itemsSprite[cell];
    icon->Object().SetOn(true);
    icon->SetSpriteName(row.icon);
    ZUtil::CheckAtlatHaveSprite(icon);
    icon->NaturalSize();
    icon->Object().Parent()->SetLocalScale(row.scale);
    itemsAmount[cell]->SetText(ZUtil::GetStringFormatNum(row.amount));

    for (const auto& [type, amount] : BonusAmounts)
        if (row.type == type) bonus.*amount = row.amount;
    if (row.type != "BOOST") return;
    bonus.listBoost.push_back({BoostOfKey(row.item), row.amount});
    for (const auto& [boost, name] : NamedBoosts) {
        if (boost != bonus.listBoost.back().type) continue;
        itemsAmount[cell]->SetText(name);
        itemsAmount[cell]->SetColour(NamedBoostColour);
    }
}

void DialogFirstPurchase::ShowMe(const Values& params) {
    const bool hasOnlyOk = !params.empty() && params.front().As<bool>();
    btnOK->SetOn(hasOnlyOk);
    btnBuyNow->SetOn(!hasOnlyOk);
    btnCancel->SetOn(!hasOnlyOk);
    Object().SetLocalPosition({});
    PlayScale(*tweenScale, 0, 1, Easing::BounceIn);
    ZSystem::instance()->isShowFirstPurchase = true;
}

void DialogFirstPurchase::HideMe() {
    // The dialog stays active, and its buttons would go on taking the back key.
    for (const Ref<SceneObject> button : {btnOK, btnBuyNow, btnCancel}) button->SetOn(false);
    PlayScale(*tweenScale, 1, 0, Easing::Linear);
}

void DialogFirstPurchase::BtnCancelClick() {
    const Ref<GuiManager> screens = GuiManager::instance();
    screens->Hide(screens->dialogFirstPurchaseController);
}

void DialogFirstPurchase::BtnBuyNowClick() {
    BtnCancelClick();
    GuiPayment::ShowPayment(BankShopTab::PayMoney);
}

}  // namespace game
