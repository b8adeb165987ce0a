#include "game/offers/promos/DialogPromoPack.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/RecommendPackRecord.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/offers/promos/OfferFrame.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {

void DialogPromoPack::Describe(ClassList<DialogPromoPack>& it) {
    FIELDS(frame);
    METHODS(BtnLater, HideDone);
}

void DialogPromoPack::ShowMe(const Values& params) {
    SetPackInfo(params.at(0).As<RecommendPackType>(), params.at(1).As<int>());
    RecommendRecord offer = promosCof ? *promosCof : RecommendRecord{};
    // The second title of a starter offer praises its guns as new.
    if (curPackType == RecommendPackType::STARTER && StarterPromo::SellsOwnedGun(currDisplayPackID))
        offer.title2.clear();
    frame->Open(offer);
    ControlMap2D::instance()->mainMenu->SetOn(false);
}

void DialogPromoPack::SetPackInfo(RecommendPackType type, int offerId) {
    const Row<ConfigRecommend> configRecommend = RecommendPackMng::GetConfigRecommendSet(type).promotions;
    curPackType = type;
    promosCof = configRecommend ? configRecommend->GetConfigById(offerId) : nullptr;
    currDisplayPackID = offerId;
    currDisplayPackIndex = -1;
}

void DialogPromoPack::HideMe() {
    if (!frame->Close()) return;
    ControlMap2D::instance()->mainMenu->SetOn(true);
    ReleasePopupQueue();
}

void DialogPromoPack::HideDone() { frame->RemoveCards(); }

void DialogPromoPack::OnFrame() {
    if (!frame->IsOpen()) return;
    if (promosCof && frame->AreCardsDue()) InitPack();
    if (promosCof && (promosCof->lifeTime() > 0 ? StepLifeTime() : StepServerWindow())) return;
    ControlMap2D::instance()->HidePromoPackBtn();
    HideMe();
}

void DialogPromoPack::InitPack() {
    const int forced = std::exchange(*ZSystem::forcePackIndex, -1);
    const Rows<RecommendPackRecord> packs = ZSystem::instance()->GetPromoRecommend(currDisplayPackID, curPackType);
    if (packs.empty()) return;

    const bool isForced = forced >= 0 && forced < std::ssize(packs);
    const int position = isForced ? forced : RecommendPackMng::GetPackIndexWithLowestPrice(packs);
    const Row<RecommendPackRecord> pack = packs[static_cast<std::size_t>(position)];
    currDisplayPackIndex = pack->index;
    frame->AddCard({0, pack->posY})->InitInfo(pack, curPackType, LifeTimeOfCard(*pack));
}

std::int64_t DialogPromoPack::LifeTimeOfCard(const RecommendPackRecord& pack) const {
    const bool hasTimer = !pack.timerColor.empty() && pack.timerX != 0 && pack.timerY != 0;
    const bool runsOut = curPackType == RecommendPackType::STARTER && promosCof->lifeTime() > 0;
    return hasTimer && runsOut ? StarterPromo::TimeLeft(*promosCof).steps : 0;
}

/// Of the offers without a life time of their own, only the special offer of form 1 ends.
bool DialogPromoPack::StepServerWindow() {
    if (curPackType != RecommendPackType::SPECIALOFFERS) return true;
    const Duration left{ServerConfigManager::instance()->GetRemainTicksOfCurrentSpecialOffers()};
    frame->ShowTimeLeft(left);
    return left > Duration{};
}

bool DialogPromoPack::StepLifeTime() {
    const Duration left = StarterPromo::TimeLeft(*promosCof);
    const bool isNewSecond = frame->ShowTimeLeft(left);
    if (left <= Duration{} && isNewSecond && !StarterPromo::MoveOnFromEnded(*promosCof)) return false;
    return !ZSystem::instance()->IsBoughtPackInPromoType(currDisplayPackID, currDisplayPackIndex, curPackType);
}

}  // namespace game
