#include <utility>

#include "engine/core/Clock.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

constexpr int SecondsBeforeEarnedPromo = 30;
constexpr double SecondsBetweenSameDialogs = 30;

bool LacksStarterSkin(UserData& profile) {
    const int gunId = *GunTrainManager::TrialGunIDOnStarterPack;
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    if (!gun) return false;
    const SkinData* skins = profile.gunSkinData.Find(gun->picName);
    return !skins || !skins->IsEnable(*GunTrainManager::TrialSkinIndexOnStarterPack);
}

POPUP_NAME PopupNameOf(RecommendPackType type, int offerId) {
    using enum RecommendPackType;
    switch (type) {
    case STARTER: return offerId == StarterPromo::First ? POPUP_NAME::STARTERPACK : POPUP_NAME::PROMOTIONPACK;
    case TRIGGER:
    case PERMANENT:
    case CHALLENGE: return POPUP_NAME::PROMOTIONPACK;
    case EVENT_TOKEN:
    case EVENT_SKIN:
    case EVENT_EQUIPMENT:
    case EVENT_SKIN_SALEOFF:
    case MONKEY_EVENT_TOKEN: return POPUP_NAME::EVENTPACK;
    case SPECIALOFFERS:
    case SPECIALOFFERSFORM2: return POPUP_NAME::SPECIALOFFER;
    default:
        return type >= SPECIALOFFERS00 && type <= SPECIALOFFERSPAID ? POPUP_NAME::SPECIALOFFER : POPUP_NAME::UNKNOWN;
    }
}

/// The entry may have waited for the region map while its packs were bought in the bank.
void OpenPackDialog(RecommendPackType type, int offerId, int forcePackIndex) {
    if (ZSystem::instance()->GetPromoRecommend(offerId, type).empty()) return ReleasePopupQueue();
    *ZSystem::forcePackIndex = forcePackIndex;
    GuiManager::instance()->Open(ScreenId::dialogPromoPackController, {type, offerId});
}

}  // namespace

void ControlMap2D::LoadPromoPackageBinary() {
    if (ZSystem::instance()->userData->curPromo() >= 0) promosCof = StarterPromo::Current();
}

void ControlMap2D::ReloadPromoPackageBinary() {
    if (promosCof) LoadPromoPackageBinary();
}

// ---- When the map is shown

/// It begins at the first showing ever, and comes up once in a run, after a mission was won.
void ControlMap2D::CheckStarterPromo() {
    UserData& profile = *ZSystem::instance()->userData;
    if (!std::exchange(profile.isShowingPromoPack, true))
        return BeginPromo(ConfigManager::instance()->configRecommend_Starter()->GetFirstPromoID(), false);
    if (*ZSystem::showPromoPackCurSection) return;
    if (*ZSystem::countWinMissionCurSection < 1 || !profile.isPlayedSpecOps1) return;

    *ZSystem::showPromoPackCurSection = true;
    ReloadPromoPackageBinary();
    if (profile.curPromo() >= 0 && promosCof) OfferOrEndPromo();
}

void ControlMap2D::OfferOrEndPromo() {
    const UserData& profile = *ZSystem::instance()->userData;
    if (StarterPromo::IsOnSale(*promosCof)) return TryOpenPromoPackDialog(0, RecommendPackType::STARTER, promosCof->id);
    if (profile.curPromoRepeat() >= promosCof->repeat) StarterPromo::DismissUnboughtPacks(promosCof->id);
    FindNextPromo(true, 0);
}

/// After the trial of the starter pack's gun.
void ControlMap2D::OfferTriedSkin() {
    ZSystem& hub = *ZSystem::instance();
    if (!hub.ShowStarterPackOffer || hub.userData->curPromo() != StarterPromo::First) return;
    if (!LacksStarterSkin(*hub.userData)) return;
    TryOpenPromoPackDialog(0, RecommendPackType::STARTER, StarterPromo::First, 0);
    hub.ShowStarterPackOffer = false;
}

// ---- The chain

int ControlMap2D::CheckNextPromo() { return StarterPromo::Next(); }

void ControlMap2D::FindNextPromo(bool needToShowOnWM, std::int64_t delay) {
    const int next = RepeatOrReplacePromo();
    if (next < 0) {
        ZSystem::instance()->userData->SetCurPromo(StarterPromo::None);
        promosCof = nullptr;
    } else if (delay != 0) {
        newPromoDelayTime_Counter = static_cast<float>(delay);
        nextPromo_Temp = next;
    } else {
        BeginPromo(next, needToShowOnWM);
    }
    ZSystem::instance()->CallCheckPromoNotification();
}

/// Counts the repeats, and gives the promotion that runs next.
int ControlMap2D::RepeatOrReplacePromo() {
    UserData& profile = *ZSystem::instance()->userData;
    if (promosCof && profile.curPromoRepeat() < promosCof->repeat && StarterPromo::HasPacksLeft(profile.curPromo())) {
        profile.SetCurPromoRepeat(profile.curPromoRepeat() + 1);
        return profile.curPromo();
    }
    profile.SetCurPromoRepeat(0);
    const int next = CheckNextPromo();
    profile.userType = profile.purchasedMoney > 0 ? 1 : 0;
    return next;
}

void ControlMap2D::BeginPromo(int promoId, bool opensDialog) {
    StarterPromo::Begin(promoId);
    promosCof = StarterPromo::Current();
    ZSystem::instance()->SaveChange();
    CheckRecommendPackBtn();
    if (opensDialog) TryOpenPromoPackDialog(0, RecommendPackType::STARTER, promoId);
}

void ControlMap2D::CheckNewPromoDelay(bool countdownOnly) {
    if (newPromoDelayTime_Counter > 0) newPromoDelayTime_Counter -= Clock::FrameTime();
    if (newPromoDelayTime_Counter > 0 || countdownOnly || nextPromo_Temp < 0) return;
    BeginPromo(std::exchange(nextPromo_Temp, StarterPromo::None), true);
}

void ControlMap2D::ActiveTriggerPromo() {
    const UserData& profile = *ZSystem::instance()->userData;
    if (*ZSystem::recommendSystemType != RecommendSytem::TYPE2 || !profile.isShowingPromoPack) return;
    const int current = profile.curPromo();
    if (const int earned = CheckNextPromo(); earned == StarterPromo::None || earned == current) return;

    if (current != StarterPromo::None && promosCof) {
        if (current == StarterPromo::First && StarterPromo::TimeLeft(*promosCof) > Duration{}) return;
        StarterPromo::DismissUnboughtPacks(current);
        StarterPromo::End(*promosCof);
    }
    FindNextPromo(true, SecondsBeforeEarnedPromo);
}

bool ControlMap2D::MoveOnFromEndedPromo(const RecommendRecord& ended) {
    const UserData& profile = *ZSystem::instance()->userData;
    if (*ZSystem::recommendSystemType == RecommendSytem::TYPE1) {
        if (profile.curPromoRepeat() >= ended.repeat) return false;
        FindNextPromo(false, 0);
    } else {
        if (profile.curPromo() != StarterPromo::First || nextPromo_Temp != StarterPromo::None) return false;
        ActiveTriggerPromo();
    }
    return true;
}

// ---- The dialog of a pack

void ControlMap2D::TryOpenPromoPackDialog(float waitTime, RecommendPackType packType, int packid, int forcePackIndex) {
    Run(QueuePackDialog(waitTime, packType, packid, forcePackIndex));
}

Routine ControlMap2D::QueuePackDialog(float waitTime, RecommendPackType packType, int packid, int forcePackIndex) {
    co_await Seconds(waitTime);
    const int current = ZSystem::instance()->userData->curPromo();
    if (packType == RecommendPackType::STARTER) {
        if (PopupController::Instance()->HavePopup(DISPLAY_TYPE::REGIONMAP, POPUP_NAME::PROMOTIONPACK)) co_return;
        if (current == lastpromo && Clock::GameTime() - lasttimepromoopen < SecondsBetweenSameDialogs) co_return;
    }
    lasttimepromoopen = Clock::GameTime();
    lastpromo = current;
    QueueScreen(PopupNameOf(packType, packid), DISPLAY_TYPE::REGIONMAP,
                Unowned([=] { OpenPackDialog(packType, packid, forcePackIndex); }));
}

}  // namespace game
