/*
 * Does the work that is due once on entering the game: it logs the entry, starts the services,
 * validates event and offer data, and saves. The work hangs on _callEnterGameTrigger, so
 * CallEnterGameTrigger may be called repeatedly and acts just when the flag has been armed.
 * Separately, a routine waits for an idle map before it activates a tutorial step.
 */
#include <utility>

#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/services/offerwalls/FyberManager.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr float IdleCheckSeconds = 0.25f;

bool IsMapIdle(const ZSystem& hub) {
    // The state is tested first, so GuiManager is not touched until the game is on the map.
    return hub.gameCurState() == GameState::GAME_STATE_MAP && hub.subMapState() == SubMapState::MAP_STATE_NONE &&
           !GuiManager::instance()->IsReentryWaiting();
}

}  // namespace

void ZSystem::CallEnterGameTrigger() {
    // Reads and clears the flag in one step, before any of the work, so a repeated call returns
    // here until the flag is armed again.
    if (!std::exchange(_callEnterGameTrigger, false)) return;

    IncreaseTrackingSessionPerDay(1);
    TrackingManager::LogEnterGame(TrackingManager::LogDashboard::FACEBOOK | TrackingManager::LogDashboard::APPSFLYER);
    const Ref<ServerConfigManager> serverConfig = ServerConfigManager::instance();
    serverConfig->ControlDeltaDNALogging();
    ABTestingManager& abTests = userData->abTestingManager;
    if (!abTests.isInit) abTests.Init(true);
    if (fyberManager) fyberManager->MakeManualRequestToVCSToAskPendingRewards();
    TapjoyManager::AskBalanceIfConnected();
    FixedWrongEquipWeapon();
    serverConfig->ValidateEventFinalRound();
    serverConfig->ValidateSpecialOfferFinalRound();
    serverConfig->ValidateSpecialPopupFinalRound();
    // Asked again because Init may have succeeded just above; the missions are reloaded only with
    // initialized tests.
    if (abTests.isInit) ReloadConfigMissions();
    if (const Ref<TutorialManager> tutorial = TutorialManager::instance())
        tutorial->Init();
    else
        Log::Warning("Tutorial Manager Not init....");
    WorldOpsServerController::WORequest_GetEventConfigs();
    if (notificationManager) notificationManager->InitDailyNotifications();
    // Comes last, so that the save includes what the steps above changed in the player's data.
    SaveGameLocal(false);
}

void ZSystem::FixedWrongEquipWeapon() {
    if (ZTutorialManager::IsRunning() || userData->armor.IsEmpty()) return;
    userData->curArmor = userData->armor.Keys().front();
}

void ZSystem::ActiveTutorialInviteFriends() { Run(CheckActiveTutorialInviteFriends()); }

Routine ZSystem::CheckActiveTutorialInviteFriends() {
    // Waits before the first check, so the step is not activated in the same moment as the call,
    // even on an idle map.
    do {
        co_await Seconds(IdleCheckSeconds);
    } while (!IsMapIdle(*this));

    // Not the flag of the friends' track: it holds the map's buttons until the player has been to the friends,
    // and no step leads there.
    userData->tutorialStep2Active = true;
    MarkChanged();
}

}  // namespace game
