#include "game/offers/promos/DialogSkinPack.hpp"

#include "engine/core/ClassList.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/DialogLoginRewardController.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/offers/promos/OfferFrame.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int OfferWithTheTitles = 1;
/// A sale's product stands so far behind the same pack at its full price.
constexpr int SaleProductOffset = 2;

/// Those of the sale while one runs.
RecommendSet SkinTables() { return RecommendPackMng::GetConfigRecommendSet(RecommendPackType::EVENT_SKIN); }

}  // namespace

void DialogSkinPack::Describe(ClassList<DialogSkinPack>& it) {
    FIELDS(frame);
    METHODS(BtnLater, HideDone);
}

void DialogSkinPack::OnEnable() { SetUpOffer(); }

void DialogSkinPack::Rebuild() {
    if (frame->IsOpen()) SetUpOffer();
}

void DialogSkinPack::SetUpOffer() {
    const Row<RecommendRecord> promosCof = SkinTables().promotions->GetConfigById(OfferWithTheTitles);
    frame->Open(promosCof ? *promosCof : RecommendRecord{});
}

void DialogSkinPack::OnFrame() {
    if (frame->AreCardsDue()) InitAllPacks(packid);
}

void DialogSkinPack::InitAllPacks(int offerId) {
    const std::int64_t saleLeft = ServerConfigManager::instance()->GetRemainTicksOfCurrentEventSkinPackOffers();
    for (const Row<RecommendPackRecord> pack : SkinTables().packs->GetListConfigByType(offerId)) {
        const int formerProduct = saleLeft > 0 ? pack->purchaseId - SaleProductOffset : PromoPackObject::PriceByText;
        frame->AddCard({0, pack->posY})->InitInfo(pack, RecommendPackType::EVENT_SKIN, saleLeft, formerProduct);
    }
}

void DialogSkinPack::ShowMe(const Values& /*params*/) {
    frame->DialogPromoEffect();
    ControlMap2D::instance()->mainMenu->SetOn(false);
}

void DialogSkinPack::HideMe() {
    if (!frame->Close()) return;
    ControlMap2D::instance()->mainMenu->SetOn(true);
    const Ref<GuiManager> screens = GuiManager::instance();
    screens->Hide(screens->dialogLoginRewardController);
}

}  // namespace game
