#include "game/online/cloud/GPGSHelper.hpp"

#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/cloud/CloudPrompts.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr double SecondsAfterLogo = 1;
constexpr float FirstWait = 0.2f;
constexpr float FurtherWait = 0.5f;

bool IsOnTitleMenu(const ZSystem& hub) { return hub.gameCurState() == GameState::GAME_STATE_CHECK_SAVEGAME; }

/// The title menu has no queue: there the question waits until no other box stands.
bool CanAskOnTitleMenu(const ZSystem& hub) {
    return !hub.IsOnLanguageChooseState && !ZMessageBox::instance()->isMessageBoxShowing;
}

/// The first loading makes the popup queue, some time after the title menu was left.
bool CanAskOrQueue(const ZSystem& hub) {
    return IsOnTitleMenu(hub) ? CanAskOnTitleMenu(hub) : static_cast<bool>(PopupController::Instance());
}

void AskToLoad(Handler<> load) {
    ZSystem::instance()->DetectDataOnCloudAndAskUser(CloseBoxThen(std::move(load)),
                                                     CloseBoxThen(Unowned(GPGSHelper::NeverAskToLoadAgain)));
}

void LoadOnTitleMenu() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->isConfirmedLoadData = true;
    hub->QuickEnterGameByLoadDataFromCloud(false);
}

/// What the player did while it loads would be lost.
void LoadOnWorldMap() {
    ShowWaitBox();
    ZSystem::instance()->QuickEnterGameByLoadDataFromCloud(true);
}

void AskOnWorldMap() {
    if (Profile().isSynchonized) return PopupController::PopIfOfType(POPUP_TYPE::MESSAGEBOX);
    AskToLoad(Unowned(LoadOnWorldMap));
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
    if (Profile().isSynchonized) return;
    AskForCloudCopy(On(this, [this](CloudCopy copy) {
        if (copy == CloudCopy::Exists && !Preferences::Has(KEY_IGNORE_ASK_SYNC_DATA)) CallPopupAskLoadData();
    }));
}

void GPGSHelper::CallPopupAskLoadData() { Run(AskLoadDataWaiting(FirstWait)); }

Routine GPGSHelper::AskLoadDataWaiting(float waitTime) {
    co_await Seconds(waitTime);
    while (!CanAskOrQueue(*ZSystem::instance())) co_await Seconds(FurtherWait);
    DetectVisibleDataAndAskLoad();
}

void GPGSHelper::DetectVisibleDataAndAskLoad() {
    if (IsOnTitleMenu(*ZSystem::instance())) return AskToLoad(Unowned(LoadOnTitleMenu));
    PopupController::Instance()->Push(Unowned(AskOnWorldMap), POPUP_NAME::ASKTOSYNCDATA, POPUP_TYPE::MESSAGEBOX,
                                      DISPLAY_TYPE::WORLDMAP);
}

void GPGSHelper::NeverAskToLoadAgain() { Preferences::Set(KEY_IGNORE_ASK_SYNC_DATA, 1); }

}  // namespace game
