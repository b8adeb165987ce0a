#include "engine/core/Clock.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

constexpr double SecondsBetweenSameDialogs = 30;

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

bool HasEnded(RecommendPackType type) {
    using enum RecommendPackType;
    const ServerConfigManager& server = *ServerConfigManager::instance();
    if (type == SPECIALOFFERS) return server.GetRemainTicksOfCurrentSpecialOffers() <= 0;
    return type == SPECIALOFFERSFORM2 && server.GetRemainTicksOfCurrentSpecialOffersForm2() <= 0;
}

bool IsOnOffer(RecommendPackType type, int offerId) {
    if (type == RecommendPackType::STARTER) return StarterPromo::IsRunning(offerId);
    return !HasEnded(type) && !ZSystem::instance()->GetPromoRecommend(offerId, type).empty();
}

void OpenPackDialog(RecommendPackType type, int offerId, int forcePackIndex) {
    *ZSystem::forcePackIndex = forcePackIndex;
    GuiManager::instance()->Open(ScreenId::dialogPromoPackController, {type, offerId});
}

}  // namespace

// ---- The chain of starter promotions

Row<RecommendRecord> ControlMap2D::promosCof() { return StarterPromo::Current(); }

int ControlMap2D::nextPromo_Temp() { return ZSystem::instance()->nextPromo; }

int ControlMap2D::CheckNextPromo() { return StarterPromo::Next(); }

void ControlMap2D::FindNextPromo(bool needToShowOnWM, std::int64_t delay) {
    StarterPromo::MoveOn(needToShowOnWM, static_cast<double>(delay));
}

void ControlMap2D::CheckNewPromoDelay(bool countdownOnly) {
    if (!countdownOnly) StarterPromo::BeginWaiting();
}

void ControlMap2D::ActiveTriggerPromo() { StarterPromo::TakeEarned(); }

void ControlMap2D::StarterPromoOffer(bool opensDialog) {
    CheckRecommendPackBtn();
    const int promoId = Profile().curPromo();
    if (opensDialog && !StarterPromo::SellsOwnedGun(promoId))
        TryOpenPromoPackDialog(0, RecommendPackType::STARTER, promoId);
}

void ControlMap2D::OfferTriedSkin() {
    if (StarterPromo::TakeOfferOfTriedSkin())
        TryOpenPromoPackDialog(0, RecommendPackType::STARTER, StarterPromo::First, 0);
}

// ---- The dialog of a pack

void ControlMap2D::TryOpenPromoPackDialog(float waitTime, RecommendPackType packType, int packid, int forcePackIndex) {
    Run(QueuePackDialog(waitTime, packType, packid, forcePackIndex));
}

Routine ControlMap2D::QueuePackDialog(float waitTime, RecommendPackType packType, int packid, int forcePackIndex) {
    co_await Seconds(waitTime);
    const int current = Profile().curPromo();
    if (packType == RecommendPackType::STARTER) {
        if (PopupController::Instance()->HavePopup(DISPLAY_TYPE::REGIONMAP, POPUP_NAME::PROMOTIONPACK)) co_return;
        if (current == lastpromo && Clock::GameTime() - lasttimepromoopen < SecondsBetweenSameDialogs) co_return;
    }
    lasttimepromoopen = Clock::GameTime();
    lastpromo = current;
    QueueScreen(PopupNameOf(packType, packid), DISPLAY_TYPE::REGIONMAP,
                Unowned([=] { OpenPackDialog(packType, packid, forcePackIndex); }),
                [=] { return IsOnOffer(packType, packid); });
}

}  // namespace game
