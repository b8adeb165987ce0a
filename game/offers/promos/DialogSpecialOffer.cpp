#include "game/offers/promos/DialogSpecialOffer.hpp"

#include <algorithm>
#include <limits>

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/CardLayout.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/offers/promos/DialogSpecialOfferController.hpp"
#include "game/offers/promos/OfferFrame.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {

void DialogSpecialOffer::Describe(ClassList<DialogSpecialOffer>& it) {
    FIELDS(frame);
    METHODS(BtnLater, HideDone);
}

DialogSpecialOffer::Form DialogSpecialOffer::GetForm() const {
    ServerConfigManager& server = *ServerConfigManager::instance();
    return {.type = RecommendPackType::SPECIALOFFERS,
            .currentId = ZSystem::instance()->specialOfferCurrentId,
            .lastId = std::numeric_limits<int>::max(),
            .isAnnounced = server.hasSpecialOfferFromServer,
            .timeLeft = {server.GetRemainTicksOfCurrentSpecialOffers()},
            .controller = GuiManager::instance()->dialogSpeicalOfferController};
}

DialogSpecialOffer::Form DialogSpecialOfferForm2::GetForm() const {
    ServerConfigManager& server = *ServerConfigManager::instance();
    return {.type = RecommendPackType::SPECIALOFFERSFORM2,
            .currentId = ZSystem::instance()->specialOfferForm2CurrentId,
            .lastId = 1,
            .isAnnounced = server.hasSpecialOfferForm2FromServer,
            .timeLeft = {server.GetRemainTicksOfCurrentSpecialOffersForm2()},
            .controller = GuiManager::instance()->dialogSpeicalOfferForm2Controller};
}

void DialogSpecialOffer::ShowMe(const Values& /*params*/) {
    const Form form = GetForm();
    Row<RecommendRecord> promosCof;
    if (form.isAnnounced && form.currentId <= form.lastId) {
        form.currentId = std::max(form.currentId, 0);
        promosCof = RecommendPackMng::GetConfigRecommendSet(form.type).promotions->GetConfigById(form.currentId);
    }
    hasOffer = static_cast<bool>(promosCof);
    frame->Open(promosCof ? *promosCof : RecommendRecord{});
    ControlMap2D::instance()->mainMenu->SetOn(false);
}

void DialogSpecialOffer::OnFrame() {
    if (!frame->IsOpen()) return;
    const Form form = GetForm();
    if (form.timeLeft <= Duration{}) form.isAnnounced = false;
    frame->ShowTimeLeft(form.timeLeft);
    if (!hasOffer || !form.isAnnounced) return HideMe();
    if (frame->AreCardsDue()) InitAllPacks(form.currentId);
}

void DialogSpecialOffer::InitAllPacks(int offerId) {
    const RecommendPackType type = GetForm().type;
    const Row<ConfigRecommendPack> packs = RecommendPackMng::GetConfigRecommendSet(type).packs;
    for (const Row<RecommendPackRecord> pack : packs->GetListConfigByType(offerId)) {
        const Ref<PromoPackObject> card = frame->AddCard({pack->posX, pack->posY});
        card->InitInfo(pack, type, 0);
        card->Get<TweenScale>()->to = {1.2f, 1.2f, 1};
    }
    frame->countDownTimeLbl->SetSize({530, 30});
    CardLayout::MoveToX(frame->countDownTimeLbl->Object(), -8);
}

void DialogSpecialOffer::HideMe() {
    if (!frame->Close()) return;
    ++GetForm().currentId;
    ControlMap2D::instance()->mainMenu->SetOn(true);
    ReleasePopupQueue();
}

void DialogSpecialOffer::HideDone() {
    GuiManager::instance()->RemoveGuiObject(GetForm().controller);
    Object().Destroy();
}

}  // namespace game
