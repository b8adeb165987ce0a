#include "game/online/cloud/CloudPrompts.hpp"

#include <utility>

#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerReply.hpp"
#include "game/online/TextIds.hpp"
#include "game/online/ZClient.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr float RestartDelay = 0.1f;

CloudCopy TakeCloudSummary(int code, ByteView bytes) {
    const std::optional<FBDecode> reply = WholeReply(code, bytes);
    ZSystem::instance()->HandleResponseAskUserData(reply ? code : HttpClient::NoReply, reply.value_or(FBDecode()));
    if (!reply) return CloudCopy::NoAnswer;
    return SuccessfulReply(code, bytes) ? CloudCopy::Exists : CloudCopy::Missing;
}

Routine RestartOnceRead(Handler<> beforeRestart) {
    do {
        co_await NextFrame();
    } while (ZMessageBox::instance()->isMessageBoxShowing);
    beforeRestart();
    ZSystem::instance()->RestartGame(RestartDelay);
}

}  // namespace

void SignInIfNeeded(Handler<> signedIn, Handler<> failed) {
    GPGSManager& services = ZSystem::instance()->gPGSManager();
    if (services.isSignedIn()) return signedIn();

    ShowWaitBox();
    services.SignIn(Unowned([signedIn, failed](GPGSResult result) {
        if (result != GPGSResult::SUCCESS) return ShowSignInFailedBox(failed);
        ZMessageBox::instance()->Hide();
        signedIn();
    }));
}

void ShowSignInFailedBox(Handler<> afterOk) { ShowOkBox(ZUtil::GetString(TextId::SignInFailed), std::move(afterOk)); }

void AskForCloudCopy(Handler<CloudCopy> answered) {
    const Ref<ZSystem> hub = ZSystem::instance();
    ZClient::DoAskUserDataVisible(hub->userData->ggid(), On(hub, [answered](int code, ByteView reply) {
                                      answered(TakeCloudSummary(code, reply));
                                  }));
}

void AskWhichGameToKeep() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->isSynchonized = false;
    hub->SaveChange();
    const auto ask = [] {
        ShowYesNoBox(ZUtil::GetString(TextId::PlayedOnOtherDevice),
                     Unowned([] { ZSystem::instance()->QuickRemindUserSyncData(); }));
    };
    PopupController::Instance()->Push(Unowned(ask), POPUP_NAME::ASKTOSYNCDATA, POPUP_TYPE::MESSAGEBOX,
                                      DISPLAY_TYPE::WORLDMAP);
}

void LeaveScreensAfterCloudLoad() {
    if (std::exchange(*ZTutorialManager::callLoadGameFromTutorial, false)) {
        ZTutorialManager::CompleteTutorialToRestartGame();
    } else {
        const Ref<GuiManager> gui = GuiManager::instance();
        gui->Hide(gui->optionControllerController);
    }
}

void ShowRestartAfterCloudLoadBox(Handler<> beforeRestart) {
    ShowOkBox(ZUtil::GetString(TextId::LoadedAndRestarting));
    ZSystem::instance()->Run(RestartOnceRead(std::move(beforeRestart)));
}

}  // namespace game
