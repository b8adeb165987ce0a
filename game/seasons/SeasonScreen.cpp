#include "game/seasons/SeasonScreen.hpp"

#include "engine/core/Clock.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

void SeasonScreen::NotEnoughEnergyRequestBuyPopup(bool requestAskServer) {
    if (requestAskServer) return SeasonServerController::Of(Kind()).AskingCrtAP(ReasonToAskingWOAP::ASK_TO_BUY);
    HideIconWaiting();
    SellingAPBox::instance()->Show(Kind() == RegionMissionType::PvP ? SellingAPType::PVP : SellingAPType::WORLDOPS);
}

void SeasonScreen::FaildConnectionToPlay() {
    SeasonServerController::Of(Kind()).LetSpendAgain();
    HideIconWaiting();
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Warning!", ZUtil::GetString(TextId::NeedsServerConnection),
                                  ZMessageBox::Closing());
}

void SeasonScreen::ShowIconWaiting() {
    if (!goWaiting) return;
    goWaiting->SetOn(true);
    timeoutWaitingIcon = Clock::GameTime() + TIMEOUT_WAITING_ICON;
}

void SeasonScreen::HideIconWaiting() {
    if (goWaiting) goWaiting->SetOn(false);
}

void SeasonScreen::CheckTimeOutWaitingIcon() {
    if (timeoutWaitingIcon == -1 || timeoutWaitingIcon > Clock::GameTime()) return;
    HideIconWaiting();
    timeoutWaitingIcon = -1;
}

void SeasonScreen::RequestCloseWithDelay(float delayTime, bool needToCloseRegionMap) {
    if (Object().IsActive()) Run(CloseWithDelay(delayTime, needToCloseRegionMap));
}

Routine SeasonScreen::CloseWithDelay(float delayTime, bool needToCloseRegionMap) {
    co_await Seconds(delayTime);
    Hide();
    if (const Ref<RegionMap> regionMap = RegionMap::instance(); regionMap && needToCloseRegionMap)
        regionMap->RequestCloseWithDelay(0);
}

}  // namespace game
