#include "game/events/FormerEvents.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/daily/DailyBonus.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/ZClient.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// Other screens list what a new day renews. The crossbow event counts down to it, and follows.
bool MayDayBegin(const ZSystem& hub) {
    const bool isOnMap = hub.gameCurState() == GameState::GAME_STATE_MAP && hub.gameNextState == hub.gameCurState();
    const SubMapState screen = hub.subMapState();
    return isOnMap && (screen == SubMapState::MAP_STATE_NONE || screen == SubMapState::MAP_STATE_MONKEYEVENT) &&
           hub.isDataLoadOK && !ZClient::IsLoading() && !TutorialManager::IsFirstStoryPlaying();
}

/// Developers may move the device's clock in place of the server's.
int Today(const ZSystem& hub) {
    return hub.isUseCheat ? ZUtil::GetNumberOfDayFromMilestone()
                          : ZUtil::GetNumberOfDayFromMilestoneServer(hub.PlayersNow());
}

void RenewCrossbowEvent(const ZSystem& hub) {
    if (!ServerConfigManager::instance()->isMonkeyEventValid) return;
    if (hub.userData->crossbowminieventdata.empty()) return;
    EventGunTrial::ClaimPastWeeks();
    EventGunTrial::MonkeyEventResetDaily();
    if (*EventGunTrial::HAS_INSTANCE) EventGunTrial::instance()->UpdateCurrentScore();
}

/// Invitations on the social network pay again.
void RenewInvitations(UserData& profile, int today) {
    profile.isReceiveGoldInvited = false;
    profile.numPeopleInvited = 0;
    profile.dayGetFreeFB = today;
}

void RenewLimits(ZSystem& hub, int today) {
    hub.dailyQuestManager->BeginDay(today);
    hub.eventQuestManager->Init(true);
    hub.SetFreeSpinInNewDay(false);
    hub.SetFreeVideoWatched(0);
    hub.adsManager->ReSetNewDay();
    hub.userData->RemainTimeOfPlayEndless = 1;
    hub.RefreshEndlessWaveReward();
    hub.ResetTimeChallengeForLogger();
    hub.ResetFreeBoxTime();
}

/// The next event's settings come only with a restart. Its moment is the player's, once all other news is told.
void OfferRestartForNextEvent(Ref<ZSystem> hub) {
    const auto restart = [hub] {
        hub->SaveOnTheWayOut();
        hub->RestartGame(0);
    };
    const auto ask = [hub, restart] {
        ZMessageBox::instance()->ShowCustom(ZMessageType::Question, NoticeTitle(),
                                            ZUtil::GetString(TextId::RestartAfterDownload),
                                            CloseBoxThen(On(hub, restart)), ZMessageBox::Closing(), "OK", "LATER");
    };
    PopupController::Instance()->Push(On(hub, ask), POPUP_NAME::RESTART_WHEN_COMPLETE_CDN, POPUP_TYPE::MESSAGEBOX,
                                      DISPLAY_TYPE::WORLDMAP);
}

}  // namespace

void ZSystem::BeginDayIfNew() {
    if (!ServerConfigManager::instance()->HaveServerTime || !MayDayBegin(*this)) return;
    if (isNetworkAvailable() && lazyEventController->HasEndedMeanwhile()) OfferRestartForNextEvent(this);
    PayFormerEvents(*this);
    DailyBonus::CountByPlayersDates();
    const int today = Today(*this);
    if (today == countLastDayGift() || !DailyBonus::BeginDay(today)) return;

    RenewLimits(*this, today);
    RenewCrossbowEvent(*this);
    RenewInvitations(*userData, today);
    SaveOnDevice(*this);
    if (const Ref<ControlMap2D> map = ControlMap2D::instance()) map->OfferDailyRewards();
}

}  // namespace game
