#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/guns/SaleoffEventController.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/BoostSaleUIController.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupHolds.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

using enum RecommendPackType;

constexpr Vec3 EdgeOn{90, 0, 0};
constexpr float SecondsBetweenFirstPurchaseTries = 0.1f;
constexpr float SecondsBetweenSaleTries = 1;
constexpr int LastVersionWithoutTrialNotice = 5;

/// Only so many offers of each form have a mark for being bought, and come up by themselves.
constexpr int MarkedSpecialOffers = 2;

bool IsSpecialOfferBought(RecommendPackType form, int position) {
    const UserData& profile = Profile();
    if (form == SPECIALOFFERS)
        return position == 0 ? profile.isBoughtCurrentSpeicalOfferPack1 : profile.isBoughtCurrentSpeicalOfferPack2;
    return position == 0 ? profile.isBoughtCurrentSpeicalOfferForm2Pack1
                         : profile.isBoughtCurrentSpeicalOfferForm2Pack2;
}

/// Whether the server announces this form, and one of its offers is still to be bought.
bool IsSpecialOfferOpen(RecommendPackType form) {
    const Ref<ServerConfigManager> server = ServerConfigManager::instance();
    const bool isAnnounced =
        form == SPECIALOFFERS ? server->hasSpecialOfferFromServer : server->hasSpecialOfferForm2FromServer;
    return isAnnounced && !(IsSpecialOfferBought(form, 0) && IsSpecialOfferBought(form, 1));
}

bool HoldsContentsOf(RecommendPackType form, int offerId) {
    const RecommendSet tables = RecommendPackMng::GetConfigRecommendSet(form);
    return ZSystem::instance()->IsOfferSkinExistFromUserStock(offerId, tables.promotions, tables.packs, tables.items);
}

void TakeIfSooner(std::optional<Duration>& soonest, Duration left) {
    if (left > Duration{} && (!soonest || left < *soonest)) soonest = left;
}

bool IsOnTheMap() { return ZSystem::instance()->gameCurState() == GameState::GAME_STATE_MAP; }

bool MayOpenOffer() { return ControlMap2D::IsTapAllowed() && !ZTutorialManager::IsRunning() && IsOnTheMap(); }

void OpenNoReloadSale() {
    GuiManager::instance()->Open(ScreenId::boostSaleUIController, {BoostItems::NeverReload});
    GuiManager::instance()->boostSaleUIController->CorrectPosition();
}

/// The first gun from this place on that is not owned, no weaker than the P90, and no gun of a special mode.
std::optional<int> GunForSale(std::size_t firstPlace) {
    const std::vector<int>& guns = GunInfos::mapGunIds();
    const auto weakest = static_cast<std::size_t>(std::ranges::find(guns, GunInfos::P90) - guns.begin());
    for (std::size_t place = std::max(firstPlace, weakest); place < guns.size(); ++place) {
        const int gunId = guns[place];
        if (gunId == GunInfos::Sniper_AWM || gunId == GunInfos::Crossbow_001) continue;
        if (!ZSystem::instance()->CheckHaveGun(gunId)) return gunId;
    }
    return std::nullopt;
}

}  // namespace

// ---- The offer button

void ControlMap2D::CheckRecommendPackBtn() { recommendPackBtn->SetOn(!HasRecommendPack()); }

bool ControlMap2D::HasRecommendPack() { return RecommendPackMng::GetStarterAndSpeicalOffer().empty(); }

void ControlMap2D::RecommendPackOpenDialog() {
    if (IsOnTheMap()) OpenStore();
}

/// The button shows the time of the offer that ends first.
void ControlMap2D::StepOfferCountdown() {
    const Row<RecommendRecord> promo = StarterPromo::Current();
    const Ref<ServerConfigManager> server = ServerConfigManager::instance();
    std::optional<Duration> soonest;
    if (promo) TakeIfSooner(soonest, StarterPromo::TimeLeft(*promo));
    const bool hasPromoEnded = promo && !soonest;
    if (IsSpecialOfferOpen(SPECIALOFFERS)) TakeIfSooner(soonest, {server->GetRemainTicksOfCurrentSpecialOffers()});
    if (IsSpecialOfferOpen(SPECIALOFFERSFORM2))
        TakeIfSooner(soonest, {server->GetRemainTicksOfCurrentSpecialOffersForm2()});
    if (soonest && !offerSecond.HasChanged(*soonest)) return;

    if (hasPromoEnded) StarterPromo::MoveOnFromEnded(*promo);
    if (soonest && !HasRecommendPack()) return recommendPackTime->SetText(ZUtil::TimeToString(*soonest));
    recommendPackTime->SetText("");
    offerSecond = {};
    CheckRecommendPackBtn();
}

// ---- The buttons of the starter promotion and of the first purchase

void ControlMap2D::ShowPromoPackBtn(bool hasAlert) {
    promoPackBtn->SetOn(true);
    promoPackBtn->Object().SetLocalEuler({});
    goBtnPackIcon->SetLocalEuler({});
    if (const Row<RecommendRecord> promo = StarterPromo::Current()) promoPackName->SetText(promo->name);
    promoAnim->Object().SetOn(true);
    promoAnim->SetOn(!hasAlert);
    promoEndTimeAnim->SetOn(hasAlert);
}

void ControlMap2D::HidePromoPackBtn() {
    promoPackBtn->SetOn(false);
    promoPackBtn->Object().SetLocalEuler(EdgeOn);
    goBtnPackIcon->SetLocalEuler(EdgeOn);
    promoAnim->Object().SetOn(false);
    promoAnim->SetOn(false);
    promoEndTimeAnim->SetOn(false);
}

void ControlMap2D::ShowFirstPurchasePackBtn() { firstPurchaseBtn->SetOn(true); }

void ControlMap2D::HideFirstPurchasePackBtn() { firstPurchaseBtn->SetOn(false); }

Routine ControlMap2D::TryOpenFirstPurchaseDialog(float waitTime) {
    co_await Seconds(waitTime);
    while (!MayOpenOffer()) co_await Seconds(SecondsBetweenFirstPurchaseTries);
    GuiManager::instance()->Open(ScreenId::dialogFirstPurchaseController);
    ShowFirstPurchasePackBtn();
}

// ---- Special offers

void ControlMap2D::CallOpenSpecialOfferWithWaitTime(float waitTime) { QueueSpecialOffers(waitTime, SPECIALOFFERS); }

void ControlMap2D::CallOpenSpecialOfferForm2WithWaitTime(float waitTime) {
    CheckValidSpecialOfferForm2();
    QueueSpecialOffers(waitTime, SPECIALOFFERSFORM2);
}

void ControlMap2D::CheckValidSpecialOfferForm2() {
    int& firstUnheld = ZSystem::instance()->specialOfferForm2CurrentId;
    firstUnheld = 0;
    while (firstUnheld < MarkedSpecialOffers && HoldsContentsOf(SPECIALOFFERSFORM2, firstUnheld)) ++firstUnheld;
    if (firstUnheld == MarkedSpecialOffers) ServerConfigManager::instance()->hasSpecialOfferForm2FromServer = false;
}

void ControlMap2D::QueueSpecialOffers(float waitTime, RecommendPackType form) {
    const Row<ConfigRecommend> offers = RecommendPackMng::GetConfigRecommendSet(form).promotions;
    if (!offers || !IsSpecialOfferOpen(form)) return;
    for (int position = 0; position < std::min(offers->GetNumOfPromos(), MarkedSpecialOffers); ++position) {
        if (IsSpecialOfferBought(form, position) || HoldsContentsOf(form, offers->RowAt(position)->id)) continue;
        TryOpenPromoPackDialog(waitTime, form, position);
    }
}

void ControlMap2D::TryToOpenSpecialOfferForm2Dialog(float /*waitTime*/) {
    QueueScreen(POPUP_NAME::SPECIALOFFER, DISPLAY_TYPE::WORLDMAP, On(this, [this] {
                    isRunningPopupSpecialOfferForm2 = isReqCancelSpecialOfferForm2BacgroundRunning;
                    if (isReqCancelSpecialOfferForm2BacgroundRunning) return ReleasePopupQueue();
                    GuiManager::instance()->Open(ScreenId::dialogSpeicalOfferForm2Controller);
                }));
}

// ---- Sales

void ControlMap2D::CheckSaleOffBoost() {
    constexpr BoostItems Sold = BoostItems::NeverReload;
    const Ref<ZSystem> hub = ZSystem::instance();
    // The map is shown after every battle, but a last trial battle is followed by one sale.
    const bool wasTried = std::erase(hub->boostUsedInBattle, Sold) > 0;
    if (!wasTried || hub->GetTimeOfTrialBoost(Sold) != 0) return;
    QueueScreen(POPUP_NAME::SALEOFFBOOST, DISPLAY_TYPE::WORLDMAP, Unowned(OpenNoReloadSale),
                [] { return !ZSystem::instance()->IsBoostOwnedForGood(Sold); });
}

void ControlMap2D::ShowSaleGun(int gunindex) {
    const auto firstPlace = static_cast<std::size_t>(std::max(gunindex, 0));
    const bool startsOver = firstPlace >= GunInfos::mapGunIds().size();
    const std::optional<int> gunId = GunForSale(startsOver ? 0 : firstPlace);
    if (!gunId) return;

    UserData& profile = Profile();
    if (!startsOver && profile.newUserVersion > LastVersionWithoutTrialNotice)
        profile.FirstTimeShowUnlockGunTrial = false;
    QueueScreen(POPUP_NAME::SALEOFFGUN, DISPLAY_TYPE::WORLDMAP, Unowned([gunId] {
                    GuiManager::instance()->Open(ScreenId::saleUIController, {*gunId, true});
                }),
                [gunId] { return !ZSystem::instance()->CheckHaveGun(*gunId); });
}

void ControlMap2D::ShowButtonSaleoffEvent() {
    saleofPackButton->SetLocalScale(1);
    saleofPackButton->SetOn(true);
    Run(TryToOpenDialogEventSaleOff(delayToTryOpenEventPackSaleoff));
}

void ControlMap2D::HideButtonSaleoffEvent() {
    saleofPackButton->SetLocalScale(0);
    saleofPackButton->SetOn(false);
}

void ControlMap2D::OpenSaleoffEvent() {
    if (MayOpenOffer()) GuiManager::instance()->eventSaleoff()->Show();
}

Routine ControlMap2D::TryToOpenDialogEventSaleOff(float wait) {
    co_await Seconds(wait);
    const Ref<SaleoffEventController> dialog = GuiManager::instance()->eventSaleoff();
    while (!dialog->isShowed && !MayPopupOpen(DISPLAY_TYPE::WORLDMAP)) co_await Seconds(SecondsBetweenSaleTries);
    if (!dialog->isShowed) dialog->Show();
}

void ControlMap2D::StepSaleCountdown() {
    const Duration left = *SaleoffEventController::m_dEndEventTime - Clock::Local();
    if (saleSecond.HasChanged(left)) saleoffPackTime->SetText(ZUtil::TimeToString(left));
    if (left > Duration{}) return;
    HideButtonSaleoffEvent();
    isEventSaleOffAlreadyOnMap = false;
}

}  // namespace game
