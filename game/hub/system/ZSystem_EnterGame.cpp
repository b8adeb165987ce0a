#include <utility>

#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/services/offerwalls/FyberManager.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr float IdleCheckSeconds = 0.25f;

bool IsConfiguredTutorialPlaying() {
    PENDING("asks whether the tutorial of the tables is playing");
    return false;
}

bool IsMapIdle(const ZSystem& hub) {
    return hub.gameCurState() == GameState::GAME_STATE_MAP && hub.subMapState() == SubMapState::MAP_STATE_NONE &&
           !GuiManager::instance()->IsReentryWaiting();
}

/// Without the tutorial, which does this, a new player would go into battle with empty hands.
void EquipFirstGun(ZSystem& hub) {
    const int slot = DataPlayerDefault::Default_SlotEqui1;
    const int* equipped = hub.userData->equipedItems.Find(slot);
    if ((equipped && *equipped > 0) || hub.userData->inventory.IsEmpty()) return;
    hub.EquipedItems(slot, hub.userData->inventory.Keys().front());
}

}  // namespace

void ZSystem::CallEnterGameTrigger() {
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
    if (!isShowFirstPlay) EquipFirstGun(*this);
    serverConfig->ValidateEventFinalRound();
    serverConfig->ValidateSpecialOfferFinalRound();
    serverConfig->ValidateSpecialPopupFinalRound();
    if (abTests.isInit) ReloadConfigMissions();
    PENDING("initialises the tutorial stories");
    WorldOpsServerController::WORequest_GetEventConfigs();
    if (notificationManager) notificationManager->InitDailyNotifications();
    SaveGameLocal(false);
}

void ZSystem::FixedWrongEquipWeapon() {
    if (IsConfiguredTutorialPlaying() || userData->armor.IsEmpty()) return;
    userData->curArmor = userData->armor.Keys().front();
}

void ZSystem::ActiveTutorialInviteFriends() { Run(CheckActiveTutorialInviteFriends()); }

Routine ZSystem::CheckActiveTutorialInviteFriends() {
    do {
        co_await Seconds(IdleCheckSeconds);
    } while (!IsMapIdle(*this));

    PENDING("switches the second tutorial on");
    userData->tutorialStep2Active = true;
    MarkChanged();
}

}  // namespace game
