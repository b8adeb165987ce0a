#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "game/config/offers/RecommendPackRecord.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DialogLoginRewardController.hpp"
#include "game/offers/cards/CardLayout.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/quests/event_screens/GuiRecommendPackEvent.hpp"

namespace game {
namespace {

void EndTimedOffer(RecommendPackType kind) {
    using enum RecommendPackType;
    if (kind == SPECIALOFFERS) ServerConfigManager::instance()->hasSpecialOfferFromServer = false;
    if (kind == SPECIALOFFERSFORM2) ServerConfigManager::instance()->hasSpecialOfferForm2FromServer = false;
    if (kind == SPEICAL_CASH) ZSystem::instance()->ResetHistorySpecialCashPack();
}

void EndSkinSale() {
    if (ZSystem::instance()->subMapState() == SubMapState::MAP_STATE_RECOMMENDPACK) {
        GuiRecommendPackEvent::InitIfOpen();
    } else {
        DialogLoginRewardController::RebuildSkinPacks();
    }
}

void EndBoostSale() {
    NoReloadSale::End();
    if (const Ref<GuiPayment> bank = GuiPayment::IfMade()) bank->InitBoostPack();
}

void RelistInOpenBank(RecommendPackType kind) {
    const Ref<GuiPayment> bank = GuiPayment::IfMade();
    if (!bank || ZSystem::instance()->subMapState() != SubMapState::MAP_STATE_BANK) return;
    if (kind == RecommendPackType::SPEICAL_CASH) {
        if (!*GuiPayment::reinitCashPack) bank->StartInitCashPackWithDelay();
    } else if (!*GuiPayment::reinitRecommendPack) {
        bank->StartInitRecommendPackWithDelay();
    }
}

}  // namespace

void PromoPackObject::StartCountdown(const RecommendPackRecord& pack, std::int64_t lifeTime) {
    CardLayout::PlaceAt(*lifeTimeObj, pack.timerX, pack.timerY);
    if (lifeTime <= 0) return;
    backupLifeTime = static_cast<double>(Duration{lifeTime}.WholeSeconds());
    timeOfCount = Clock::RealTime();
    lifeTimeText->Object().SetOn(true);
    CardLayout::Style(*lifeTimeText, pack.timerColor, pack.timerSize);
    ShowTimeLeft();
}

void PromoPackObject::OnFrame() {
    if (!lifeTimeText->IsActive()) return;
    if (backupLifeTime <= 0) return Expire();
    const int shown = Whole(backupLifeTime);
    backupLifeTime -= Clock::RealTime() - std::exchange(timeOfCount, Clock::RealTime());
    if (Whole(backupLifeTime) != shown) ShowTimeLeft();
}

void PromoPackObject::ShowTimeLeft() { lifeTimeText->SetText(ZUtil::TimeToString(Whole(backupLifeTime))); }

void PromoPackObject::Expire() {
    lifeTimeText->Object().SetOn(false);
    Object().SetOn(false);
    EndTimedOffer(crtType);
    if (purchaseIdOfBtn == *EventStatics::purchaseIdSaleOffSkinPack1 ||
        purchaseIdOfBtn == *EventStatics::purchaseIdSaleOffSkinPack2)
        EndSkinSale();
    if (purchaseIdOfBtn == -ShopItems::Of(BoostItems::NeverReload)) EndBoostSale();
    RelistInOpenBank(crtType);
}

}  // namespace game
