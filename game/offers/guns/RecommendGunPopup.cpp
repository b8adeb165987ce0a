#include "game/offers/guns/RecommendGunPopup.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/config/offers/KLootBox.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/guns/TextIds.hpp"
#include "game/seasons/WorldOpsDifficulty.hpp"
#include "game/shop/boxes/BoxViews.hpp"
#include "game/shop/guns/ControlWeaponStats.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/guns/TextIds.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

struct OfferKind {
    std::string_view name;  ///< for analytics
    std::size_t valueCount;
};
/// By `SaleOffGunType`.
constexpr OfferKind OfferKinds[] = {
    {"GUN_RECOMMEND", 4}, {"GUN_TRIAL_SALE_OFF", 5}, {"GUN_RECOMMEND_WO", 5}, {"BOX_RECOMMEND_WO", 2}};

/// None when the values fit no kind.
const OfferKind* KindAskedFor(const Values& params) {
    if (params.empty() || !params[0].Is<SaleOffGunType>()) return nullptr;
    const auto kind = static_cast<std::size_t>(params[0].ToInt());
    return kind < std::size(OfferKinds) && OfferKinds[kind].valueCount == params.size() ? &OfferKinds[kind] : nullptr;
}

}  // namespace

void RecommendGunPopup::Describe(ClassList<RecommendGunPopup>& it) {
    FIELDS(title, saleOffRate, fakePrice, realPrice, goldIcon, cashIcon, buyBtn, equipBtn, gunInfoObject, gun3dRoot,
           iconDownloading, iconDownloadFail, gunName, gunRegion, gunInfos, gunStats, boxInfoObject, chestIcon,
           chestName, chestInfo1, chestEffect);
    METHODS(Buy_OnClick, Equip_OnClick, Cancel_OnClick);
}

void RecommendGunPopup::Show(const Values& params) {
    const OfferKind* kind = KindAskedFor(params);
    if (!kind) {
        Log::Warning("the values for a one-time offer fit none of its kinds");
        return ReleasePopupQueue();
    }
    saleofftype = params[0].As<SaleOffGunType>();
    ZSystem::instance()->fakeRecommendType = kind->name;
    switch (saleofftype) {
    case SaleOffGunType::GUN_RECOMMEND: return ShowGunRecommend(params[1].ToInt());
    case SaleOffGunType::GUN_TRIAL_SALE_OFF: return ShowGunTrialOffer(params[1].ToInt(), params[2].ToInt());
    case SaleOffGunType::GUN_RECOMMEND_WO: return ShowGunRecommendWO(params[4].As<Row<WorldOpsDifficulty>>()->name);
    case SaleOffGunType::BOX_RECOMMEND_WO: return ShowBoxRecommendWO(params[1].ToInt());
    }
}

void RecommendGunPopup::Hide() {
    OneTimeOffer::Clear(saleofftype);
    ZSystem::instance()->fakeRecommendType = "n/a";
    Object().SetOn(false);
    ReleasePopupQueue();
}

void RecommendGunPopup::ShowGunRecommend(int mission) {
    missionId = mission;
    Present(OneTimeOffer::AfterMission());
}

void RecommendGunPopup::ShowGunTrialOffer(int gunId, int mission) {
    missionId = mission;
    if (!Present(OneTimeOffer::AfterTrial(gunId))) return;
    gunRegion->SetText(Fill("{0} {1}", ZUtil::GetString("Region"), offer.gun->levelUnlock));
}

void RecommendGunPopup::ShowGunRecommendWO(const std::string& nextDifficulty) {
    if (!Present(OneTimeOffer::ForWorldOps())) return;
    const std::string difficulty = "[FF7F00]" + Upper(ZUtil::GetString(nextDifficulty)) + "[-]";
    gunInfos->SetText(ZUtil::ParseString(TextId::GunForDifficulty, difficulty));
}

void RecommendGunPopup::ShowBoxRecommendWO(int percentOff) { Present(OneTimeOffer::OfBox(percentOff)); }

bool RecommendGunPopup::Present(const std::optional<OneTimeOffer>& found) {
    if (!found) {
        Hide();
        return false;
    }
    offer = *found;
    Object().SetOn(true);
    gunInfoObject->SetOn(static_cast<bool>(offer.gun));
    boxInfoObject->SetOn(static_cast<bool>(offer.box));
    if (offer.gun) ShowGun(*offer.gun);
    if (offer.box) ShowBox(*offer.box);

    saleOffRate->SetText(Fill(ZUtil::GetString("SALE {0}% OFF"), offer.percentOff));
    fakePrice->SetText(ZUtil::GetStringFormatNum(offer.fullPrice));
    realPrice->SetText(ZUtil::GetStringFormatNum(offer.price.amount));
    goldIcon->SetOn(!offer.price.IsCash());
    cashIcon->SetOn(offer.price.IsCash());
    buyBtn->SetOn(true);
    equipBtn->SetOn(false);
    return true;
}

void RecommendGunPopup::ShowGun(const ItemConfig& gun) {
    title->SetText("SPECIAL OFFER");
    gunName->SetText(ZUtil::GetString(gun.idName));
    gunRegion->SetText(ZUtil::ParseString(TextId::RegionOfGun, gun.levelUnlock));
    gunInfos->SetText("");
    gunStats->Show(gun.idItem);
    RefreshGun();
}

/// The gun can be bought without its model.
void RecommendGunPopup::RefreshGun() {
    gun3dRoot->Show(offer.gun->idItem);
    iconDownloading->SetOn(true);
    iconDownloadFail->SetOn(false);
    const auto endWait = [this, gun = offer.gun](bool hasFailed) {
        if (gun != offer.gun) return;
        gun3dRoot->Show(gun->idItem);
        iconDownloading->SetOn(false);
        iconDownloadFail->SetOn(hasFailed);
    };
    FetchGunModel(*offer.gun, On(this, [endWait] { endWait(false); }), On(this, [endWait] { endWait(true); }));
}

void RecommendGunPopup::ShowBox(const KLootBox& box) {
    title->SetText("EXCLUSIVE OFFER");
    chestName->SetText(Upper(ZUtil::GetString(box.name + " chest")));
    chestIcon->SetSpriteName(box.iconSpriteName);
    ZUtil::CheckAtlatHaveSprite(chestIcon);

    chestEffect->SetOn(!box.effectSpriteName.empty());
    for (const Ref<SceneObject> layer : chestEffect->Children()) {
        layer->Get<Sprite>()->SetSpriteName(box.effectSpriteName);
        if (chestEffect->IsOn()) ZUtil::CheckAtlatHaveSprite(layer->Get<Sprite>());
    }
    chestInfo1->SetText(Fill(ZUtil::GetString("THIS CHEST HAVE [FFFF00]{0} MODS[-]"), RewardCountOf(box)));
}

Ref<SceneObject> RecommendGunController::Init() {
    recommandGunPopup = MakeScreen<RecommendGunPopup>();
    return GuiController::Init();
}

void RecommendGunController::Hide(const Values& /*params*/) {
    // A scene load hides a closed popup too, and must not end the offer that the battle has just earned.
    if (guiObject->IsOn()) recommandGunPopup->Hide();
}

}  // namespace game
