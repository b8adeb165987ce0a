#include "game/events/FormerEvents.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/SaveOnDevice.hpp"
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

/// Whether the live event that the game had at its start is over, and a restart would bring the next one's settings.
bool HasLiveEventEnded(const ZSystem& hub, bool isNewDay) {
    static Static<bool> wasLive;
    const bool isLive = hub.lazyEventController && hub.lazyEventController->isValidEventTime();
    if (isLive) *wasLive = true;
    return isNewDay && !isLive && hub.isNetworkAvailable() && std::exchange(*wasLive, false);
}

}  // namespace

void ZSystem::BeginDayIfNew() {
    if (!ServerConfigManager::instance()->HaveServerTime || !MayDayBegin(*this)) return;
    if (HasLiveEventEnded(*this, Today(*this) != countLastDayGift())) {
        SaveOnDevice(*this);
        return RestartGame(0);
    }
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
