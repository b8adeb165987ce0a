#include "game/online/cloud/GPGSHelper.hpp"

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/cloud/CloudPrompts.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/PlainBoxes.hpp"

namespace game {
namespace {

constexpr double SecondsAfterLogo = 1;
constexpr float FirstWait = 0.2f;
constexpr float FurtherWait = 0.5f;

bool IsOnTitleMenu(const ZSystem& hub) { return hub.gameCurState() == GameState::GAME_STATE_CHECK_SAVEGAME; }

bool IsLoadingOrFighting(const ZSystem& hub) {
    const GameState state = hub.gameCurState();
    return state == GameState::GAME_STATE_LOADING_MAP || state == GameState::GAME_STATE_LOADING_SENCE ||
           state == GameState::GAME_STATE_ACTION_PHRASE;
}

bool CanAskOrDefer(const ZSystem& hub) {
    return (IsOnTitleMenu(hub) && !hub.IsOnLanguageChooseState) || IsLoadingOrFighting(hub);
}

}  // namespace

void GPGSHelper::OnFrame() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (delayInitFrameCounter == Done || !hub || hub->isGameLogoShowing) return;

    if (delayInitFrameCounter == NotArmed) {
        delayInitFrameCounter = Clock::GameTime() + SecondsAfterLogo;
    } else if (Clock::GameTime() > delayInitFrameCounter) {
        delayInitFrameCounter = Done;
        Init();
    }
}

void GPGSHelper::Init() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable()) return;
    ignoredLoginCounter = Preferences::Get(KEY_IGNORE_AUTO_LOGIN, ignoredLoginCounter);
    if (ignoredLoginCounter >= maxIgnoreLoginToCancelAutoLogin) return;

    hub->gPGSManager().SignIn(On(this, [this](GPGSResult result) {
        if (result == GPGSResult::SUCCESS) return LookForCloudCopy();
        Preferences::Set(KEY_IGNORE_AUTO_LOGIN, ++ignoredLoginCounter);
    }));
}

void GPGSHelper::LookForCloudCopy() {
    if (ZSystem::instance()->userData->isSynchonized) return;
    AskForCloudCopy(On(this, [this](CloudCopy copy) {
        if (copy == CloudCopy::Exists && !Preferences::Has(KEY_IGNORE_ASK_SYNC_DATA)) CallPopupAskLoadData();
    }));
}

void GPGSHelper::CallPopupAskLoadData() { Run(AskLoadDataWaiting(FirstWait)); }

Routine GPGSHelper::AskLoadDataWaiting(float waitTime) {
    co_await Seconds(waitTime);
    while (!CanAskOrDefer(*ZSystem::instance())) co_await Seconds(FurtherWait);
    DetectVisibleDataAndAskLoad();
}

void GPGSHelper::DetectVisibleDataAndAskLoad() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!IsOnTitleMenu(*hub)) {
        hub->askLoadDataWhenDoneTutorial = true;
        return;
    }
    const Handler<> load = On(hub, [hub] {
        hub->isConfirmedLoadData = true;
        hub->QuickEnterGameByLoadDataFromCloud(false);
    });
    hub->DetectDataOnCloudAndAskUser(CloseBoxThen(load), CloseBoxThen(Unowned(NeverAskToLoadAgain)));
}

void GPGSHelper::NeverAskToLoadAgain() { Preferences::Set(KEY_IGNORE_ASK_SYNC_DATA, 1); }

}  // namespace game
