#include "game/offers/DialogNotEnough.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/scene/Template.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"
#include "game/shop/guns/FreeGoldController.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"

namespace game {
namespace {

constexpr float BoostCardX = -160;

void ScaleDialog(TweenScale& tween, float from, float to, Easing easing) {
    tween.from = Vec3{from};
    tween.to = Vec3{to};
    tween.easing = easing;
    tween.Restart();
}

void ReportVideoOffer(TrackingManager::IMPRESSADS_RESULT result) {
    using enum TrackingManager::IMPRESSADS_TYPE;
    const bool isGrenade = *DialogNotEnough::boostOfferId == DialogNotEnough::GrenadeOffer;
    TrackingManager::LogImpressedByAds(isGrenade ? SUPPLY_GRENADE : SUPPLY_AID, result,
                                       TrackingManager::LogDashboard::ALL);
}

}  // namespace

void DialogNotEnough::Describe(ClassList<DialogNotEnough>& it) {
    FIELDS(baseDialog, baseDialog_Big, payMoney, gameMoney, pvpMedal, pumpkin, ticket, groupBoostOffers, freeGold,
           lbShortfall, shade, tweenScale, PromoPackTemplate, offerItemTitle, adsStatus, iconItem, itemWatchAdsScale,
           itemWatchAdsRotation);
    METHODS(BtnCancel, BtnPayMoneyBuyMore, BtnGameMoneyBuyMore, BtnPayMoneyFreeGold, WatchAds, FinishMove);
}

void DialogNotEnough::OnCreate() {
    payMoneyItems = payMoney->Child("SuggestItems");
    gameMoneyItems = gameMoney->Child("SuggestItems");
    pvpMedalItems = pvpMedal->Child("SuggestItems");
    pumpkinItems = pumpkin->Child("SuggestItems");
    ticketitem = ticket->Child("SuggestItems");
    boostOfferItems = groupBoostOffers->Child("SuggestItems");
}

// ---- Opening and closing

void DialogNotEnough::ShowMe(const Values& params) {
    const Ref<ZSystem> hub = ZSystem::instance();
    currentTypeMoney = params.at(0).As<eTypeMoney>();
    if (currentTypeMoney == eTypeMoney::PayMoney) currentMoney = params.at(1).ToInt() - hub->payMoney();
    if (currentTypeMoney == eTypeMoney::PvPMedal) currentMoney = params.at(1).ToInt() - hub->pvpMedal();
    if (currentTypeMoney == eTypeMoney::GameMoney) {
        currentMoney = params.at(1).ToInt() - hub->gameMoney();
        openPopupFrom = params.size() > 2 ? ePopupNotEnoughResourceOpenFrom{params[2].ToInt()}
                                          : ePopupNotEnoughResourceOpenFrom::Default;
    }

    *isOpen = true;
    *boostOfferId = NoBoostOffer;
    Object().SetLocalPosition({});
    Object().SetOn(true);
    shade->SetOn(true);
    UpdateType(currentTypeMoney);
    ScaleDialog(*tweenScale, 0, 1, Easing::BounceIn);
}

void DialogNotEnough::HideMe() {
    // A scene load hides every screen, also one that is closed.
    if (!*isOpen) return;
    if (*boostOfferId != NoBoostOffer && !clickWatchAds) ReportVideoOffer(TrackingManager::IMPRESSADS_RESULT::ABORT);
    *isOpen = false;
    IsSpecialCashOpenning = false;
    shade->SetOn(false);
    // The registry has just shrunk it out of sight.
    Object().SetLocalScale(1);
    ScaleDialog(*tweenScale, 1, 0, Easing::Linear);
}

void DialogNotEnough::FinishMove() {
    if (!*isOpen) Object().SetOn(false);
}

void DialogNotEnough::OnFixedStep() {
    if (!IsSpecialCashOpenning) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->userData->lastTimeOpenSpecialCashPack == 0 || hub->IsSpecialCashPackVisible()) return;
    hub->ResetHistorySpecialCashPack();
    BtnCancel();
}

void DialogNotEnough::BtnCancel() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Hide(gui->dialogNotEnoughController);
}

void DialogNotEnough::BtnPayMoneyBuyMore() {
    BtnCancel();
    ControlMap2D::instance()->AddMoreClickGold();
}

void DialogNotEnough::BtnGameMoneyBuyMore() {
    BtnCancel();
    ControlMap2D::instance()->AddMoreClickCash();
}

void DialogNotEnough::BtnPayMoneyFreeGold() {
    BtnCancel();
    TapjoyManager::instance()->ShowOffers();
}

// ---- The video for a grenade or an aid kit

void DialogNotEnough::ShowBoostOffer(int offer) {
    *boostOfferId = offer;
    ShowGroup(groupBoostOffers);
    itemWatchAdsScale->Restart();
    itemWatchAdsRotation->Restart();

    const bool isGrenade = offer == GrenadeOffer;
    offerItemTitle->SetText(ZUtil::GetString(isGrenade ? TextId::FreeGrenade : TextId::FreeAidKit));
    iconItem->SetSpriteName(isGrenade ? "ItemGra" : "ItemAID");
    const bool hasVideo = ZSystem::instance()->adsManager->IsMediationAvaiable(
        AdsManager::MEDIATION_TYPE::REWARDED_VIDEO, AdsManager::MEDIATION_STATE::FREE_AID);
    adsStatus->SetText(ZUtil::GetString(hasVideo ? TextId::SupplyVideoReady : TextId::NoSupplyVideo));

    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Rows<RecommendPackRecord> packs = tables->configOfferBoostPack()->GetListConfigByType(offer);
    if (!packs.empty()) AddCard(boostOfferItems, BoostCardX, packs.front(), tables->configOfferBoostPackItem());
}

void DialogNotEnough::WatchAds() {
    using enum AdsManager::MEDIATION_STATE;
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable()) return ShowOkBox(ZUtil::GetString(TextId::NeedsInternet));
    if (!hub->adsManager->Show(AdsManager::TAG_POST_FREE_GRENADE_AID, AdsManager::MEDIATION_TYPE::REWARDED_VIDEO))
        return ShowOkBox(ZUtil::GetString(TextId::NoSupplyVideo));

    clickWatchAds = true;
    ReportVideoOffer(TrackingManager::IMPRESSADS_RESULT::WATCHED);
    hub->adsManager->SetState(*boostOfferId == GrenadeOffer ? FREE_GRENADE : FREE_AID);
}

}  // namespace game
