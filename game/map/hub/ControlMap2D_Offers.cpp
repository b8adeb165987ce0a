#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/player/GunTrainManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

using enum RecommendPackType;

constexpr Vec3 EdgeOn{90, 0, 0};
constexpr int AnyPack = -1;

Row<ConfigRecommend> StarterPromos() { return ConfigManager::instance()->configRecommend_Starter(); }

/// Zero or less once it is over.
Duration TimeLeft(RecommendRecord& promo, const UserData& profile) {
    const Date end = Date{profile.lastTimeOpenPromoPack} + Duration::FromSeconds(static_cast<double>(promo.lifeTime()));
    return end - Clock::Local();
}

void IgnoreUnboughtPacks(ZSystem& hub, int promoId) {
    const Row<ConfigRecommendPack> packs = RecommendPackMng::GetConfigRecommendSet(STARTER).packs;
    for (const Row<RecommendPackRecord> pack : packs->GetListConfigByType(promoId)) {
        if (hub.IsBoughtPackInPromoType(promoId, pack->index, STARTER)) continue;
        hub.SetIgnoredPackInPromoType(promoId, pack->index, STARTER);
    }
}

void TakeIfSooner(std::optional<Duration>& soonest, Duration left) {
    if (left > Duration{} && (!soonest || left < *soonest)) soonest = left;
}

/// Takes in the special offers of which a pack can still be bought.
void TakeSpecialOffers(std::optional<Duration>& soonest, const UserData& profile) {
    const Ref<ServerConfigManager> server = ServerConfigManager::instance();
    const bool hasFirstForm = profile.isBoughtCurrentSpeicalOfferPack1 && profile.isBoughtCurrentSpeicalOfferPack2;
    if (server->hasSpecialOfferFromServer && !hasFirstForm) {
        TakeIfSooner(soonest, {server->GetRemainTicksOfCurrentSpecialOffers()});
    }
    const bool hasSecondForm =
        profile.isBoughtCurrentSpeicalOfferForm2Pack1 && profile.isBoughtCurrentSpeicalOfferForm2Pack2;
    if (server->hasSpecialOfferForm2FromServer && !hasSecondForm) {
        TakeIfSooner(soonest, {server->GetRemainTicksOfCurrentSpecialOffersForm2()});
    }
}

bool LacksStarterSkin(UserData& profile) {
    const int gunId = *GunTrainManager::TrialGunIDOnStarterPack;
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    if (!gun) return false;
    const SkinData* skins = profile.gunSkinData.Find(gun->picName);
    return !skins || !skins->IsEnable(*GunTrainManager::TrialSkinIndexOnStarterPack);
}

}  // namespace

// ---- The starter promotion

void ControlMap2D::LoadPromoPackageBinary() {
    const int promoId = ZSystem::instance()->userData->curPromo();
    if (promoId >= 0) promosCof = StarterPromos()->GetConfigById(promoId);
}

void ControlMap2D::ReloadPromoPackageBinary() {
    if (promosCof) LoadPromoPackageBinary();
}

/// It begins at the first showing ever, and comes up once in a run, after a mission was won.
void ControlMap2D::CheckStarterPromo() {
    const UserData& profile = *ZSystem::instance()->userData;
    if (!profile.isShowingPromoPack) return BeginFirstPromo();
    if (*ZSystem::showPromoPackCurSection) return;
    if (*ZSystem::countWinMissionCurSection < 1 || !profile.isPlayedSpecOps1) return;

    *ZSystem::showPromoPackCurSection = true;
    ReloadPromoPackageBinary();
    if (profile.curPromo() >= 0 && promosCof) OfferOrEndPromo();
}

void ControlMap2D::BeginFirstPromo() {
    const Ref<ZSystem> hub = ZSystem::instance();
    UserData& profile = *hub->userData;
    profile.isShowingPromoPack = true;
    profile.SetCurPromo(StarterPromos()->GetFirstPromoID());
    profile.lastTimeOpenPromoPack = profile.lastTimeWaitPromoPack = Clock::Local().steps;
    promosCof = StarterPromos()->GetConfigById(profile.curPromo());
    hub->SaveChange();
}

void ControlMap2D::OfferOrEndPromo() {
    ZSystem& hub = *ZSystem::instance();
    const UserData& profile = *hub.userData;
    const bool hasPacks = !hub.GetPromoRecommend(promosCof->id, STARTER).empty();
    if (hasPacks && TimeLeft(*promosCof, profile) > Duration{}) {
        return TryOpenPromoPackDialog(0, STARTER, profile.curPromo(), AnyPack);
    }
    if (profile.curPromoRepeat() >= promosCof->repeat) IgnoreUnboughtPacks(hub, profile.curPromo());
    FindNextPromo(true, 0);
}

/// After the trial of the starter pack's gun.
void ControlMap2D::OfferTriedSkin() {
    ZSystem& hub = *ZSystem::instance();
    if (!hub.ShowStarterPackOffer || hub.userData->curPromo() != 0 || !LacksStarterSkin(*hub.userData)) return;
    TryOpenPromoPackDialog(0, STARTER, 0, 0);
    hub.ShowStarterPackOffer = false;
}

/// Gives the time that it has left, and moves on from one that is over.
std::optional<Duration> ControlMap2D::StepStarterPromo() {
    const UserData& profile = *ZSystem::instance()->userData;
    if (!promosCof || profile.curPromo() < 0) return std::nullopt;
    if (const Duration left = TimeLeft(*promosCof, profile); left > Duration{}) return left;

    const RecommendSytem mode = *ZSystem::recommendSystemType;
    if (mode == RecommendSytem::TYPE1 && profile.curPromoRepeat() < promosCof->repeat) FindNextPromo(false, 0);
    if (mode == RecommendSytem::TYPE2 && profile.curPromo() == 0 && nextPromo_Temp == -1) ActiveTriggerPromo();
    return std::nullopt;
}

void ControlMap2D::FindNextPromo(bool /*needToShowOnWM*/, std::int64_t /*delay*/) {
    PENDING("repeats or replaces the starter promotion");
}

void ControlMap2D::ActiveTriggerPromo() { PENDING("begins the promotion that the player's progress has earned"); }

void ControlMap2D::CheckNewPromoDelay(bool /*countdownOnly*/) { PENDING("counts down the wait for a new promotion"); }

void ControlMap2D::TryOpenPromoPackDialog(float /*waitTime*/, RecommendPackType /*packType*/, int /*packid*/,
                                          int /*forcePackIndex*/) {
    PENDING("queues the pack's dialog for the region map");
}

void ControlMap2D::TryShowRecommend(float /*waitTime*/) { PENDING("shows the recommended task"); }

// ---- The buttons

void ControlMap2D::HidePromoPackBtn() {
    promoPackBtn->SetOn(false);
    promoPackBtn->Object().SetLocalEuler(EdgeOn);
    goBtnPackIcon->SetLocalEuler(EdgeOn);
    promoAnim->Object().SetOn(false);
    promoAnim->SetOn(false);
    promoEndTimeAnim->SetOn(false);
}

void ControlMap2D::CheckRecommendPackBtn() {
    recommendPackBtn->SetOn(!RecommendPackMng::GetStarterAndSpeicalOffer().empty());
}

/// The button shows the time of the offer that ends first.
void ControlMap2D::StepOfferCountdown() {
    std::optional<Duration> soonest = StepStarterPromo();
    TakeSpecialOffers(soonest, *ZSystem::instance()->userData);
    if (soonest && std::exchange(shownOfferSeconds, soonest->WholeSeconds()) == soonest->WholeSeconds()) return;
    if (soonest && !RecommendPackMng::GetStarterAndSpeicalOffer().empty()) {
        return recommendPackTime->SetText(ZUtil::TimeToString(*soonest));
    }
    recommendPackTime->SetText("");
    CheckRecommendPackBtn();
}

void ControlMap2D::HideFirstPurchasePackBtn() { PENDING("hides firstPurchaseBtn"); }

bool ControlMap2D::IsRunningPopupSpecialOffer() const {
    PENDING("asks whether the special offer's routine runs");
    return false;
}

void ControlMap2D::CancelPopupSpecialOfferRunning() { PENDING("stops the special offer's routine"); }

void ControlMap2D::RecommendPackOpenDialog() {
    if (ZSystem::instance()->gameCurState() == GameState::GAME_STATE_MAP) OpenStore();
}

void ControlMap2D::HideButtonSaleoffEvent() { PENDING("hides the sale's button, which counts down while it is shown"); }

void ControlMap2D::CheckShowingDailyRewardAuto() { PENDING("queues the daily bonus after a second"); }

}  // namespace game
