#include "engine/assets/Preferences.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TextInput.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/Touches.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/TextIds.hpp"
#include "game/online/ZClient.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/CustomerSupport.hpp"
#include "game/screens/options/OptionController.hpp"
#include "game/screens/options/TextIds.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr float FarewellDelay = 2;
constexpr std::string_view SaveLeftText =
    "Your account has been deleted, but its save on this device could not be. The game will now close: please delete "
    "its data folder by hand.";

void ShowSyncWarning(int textId) {
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Warning!", ZUtil::GetString(textId),
                                  ZMessageBox::Closing());
}

// ---- The deletion: the cloud copy first, then the account in the seasons, then the game on this device, which alone
// ---- knows that account. Each waits for the answer to the one before.

void AskBeforeDeletion(
    int textId, void (*yes)(), void (*no)() = [] {}) {
    ZMessageBox::instance()->Show(ZMessageType::Question, "Warning", ZUtil::GetString(textId),
                                  CloseBoxThen(Unowned(yes)), CloseBoxThen(Unowned(no)));
}

void KeepGame(bool isCopyDeleted) {
    ZSystem& hub = *ZSystem::instance();
    // Else the next save would bring the copy back unasked.
    if (isCopyDeleted) hub.userData->isSynchonized = false;
    hub.client->SaveAgain();
    hub.SaveGame();
}

void DeleteSeasonAccount(bool isCopyDeleted) {
    if (Profile().IsWOIDNull()) return OptionController::DeleteAccountLocal(isCopyDeleted);
    ShowWaitBox();
    WorldOpsServerController::WORequest_DeleteAccount(Unowned([isCopyDeleted](int code, ByteView /*reply*/) {
        // A refusal means that there is no such account.
        if (code == HttpClient::Success) return OptionController::DeleteAccountLocal(isCopyDeleted);
        KeepGame(isCopyDeleted);
        const std::string whatIsGone = isCopyDeleted ? ZUtil::GetString(TextId::CloudCopyDeleted) + "\n" : "";
        ShowOkBox(whatIsGone + ZUtil::GetString(TextId::SeasonsAndGameLeft));
    }));
}

void DeleteWithoutCloudCopy() { DeleteSeasonAccount(false); }

void DeleteWithCloudCopy() {
    ShowWaitBox();
    ZSystem::instance()->client->DeleteUserData(Unowned([](ZClient::Deletion result) {
        switch (result) {
        case ZClient::Deletion::NoAnswer: return ShowOkBox(ZUtil::GetString(TextId::AccountNotDeleted));
        case ZClient::Deletion::Refused:
            return AskBeforeDeletion(TextId::DeleteWithCopyLeftQuestion, DeleteWithoutCloudCopy,
                                     [] { KeepGame(false); });
        case ZClient::Deletion::Done: return DeleteSeasonAccount(true);
        }
    }));
}

void DeleteAccount() {
    if (ZSystem::instance()->gPGSManager().isSignedIn()) return DeleteWithCloudCopy();
    AskBeforeDeletion(TextId::DeleteSignedOutQuestion, DeleteWithoutCloudCopy);
}

}  // namespace

void OptionController::ShowAccount() {
    const Ref<ZSystem> hub = ZSystem::instance();
    ShowSignedIn(hub->gPGSManager().isSignedIn());
    userId->SetText("ID: " + hub->GetUserId() + (hub->isUseCheat ? " <> " + hub->oneSignalId : ""));
}

void OptionController::ShowSignedIn(bool isSignedIn) {
    playgameserviceLb->SetText(ZUtil::GetString(isSignedIn ? TextId::SignedIn : TextId::SignedOut));
    playgameserviceIcon->SetSpriteName(isSignedIn ? "games_controller" : "games_controller_grey");
    SetCheck(playgameserviceSP, isSignedIn);
    SetCheck(syncSP, isSignedIn && Profile().isSynchonized);
}

void OptionController::GameServcieClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->gPGSManager().isSignedIn()) return OptionSignGGBehavior();

    hub->gPGSManager().SignOut();
    hub->userData->isLoginGoogle = false;
    hub->userData->isSynchonized = false;
    userId->SetText("ID: " + hub->userData->udid);
    ShowSignedIn(false);
}

void OptionController::OptionSignGGBehavior() {
    ZSystem::instance()->gPGSManager().SignIn(On(this, [this](GPGSResult result) {
        if (result == GPGSResult::SUCCESS) return ShowAccount();
        if (IsOnMap()) ShowOkBox(ZUtil::GetString(TextId::SignInFailed));
    }));
}

void OptionController::OnSyncClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->userData->isSynchonized) return hub->QuickCheckNetworkShell(On(this, &OptionController::GoOnToSync));
    hub->userData->isSynchonized = false;
    SetCheck(syncSP, false);
}

void OptionController::GoOnToSync(bool isOnline) {
    // The answer can take seconds. By then this may be a battle's pause menu, which nothing else could end.
    if (!IsActive() || !IsOnMap()) return;
    if (isOnline) {
        ZSystem::instance()->QuickRemindUserSyncData(Unowned([] { ShowSyncWarning(TextId::ServerUnreachable); }));
    } else {
        ShowSyncWarning(TextId::NoNetwork);
    }
    HideMe();
}

void OptionController::OnOpenGiftCodeClick() { GuiManager::instance()->Open(ScreenId::giftCodeGuiController); }

void OptionController::OnOpenCustomerSupportClick() { GuiManager::instance()->customerSupport()->Show(); }

/// The name can be changed once. A touch elsewhere also ends typing, and must not offer to spend that on the old name.
/// One on "cancel" takes back what was typed.
void OptionController::OnAliasSet() {
    const Ref<TouchArea> touched = TouchArea::At(Touches::Place());
    if (touched && &touched->Object() == btns_WorldMap->Child("Close")) return ShowAlias();
    if (WorldOpsServerController::AliasChanges() > 0) return RefuseAlias(TextId::AliasChangedBefore);
    if (!WorldOpsServerController::line().IsLogin) return RefuseAlias(TextId::AliasNeedsWorldOps);
    const std::string& typed = inputAlias->Text();
    if (typed.empty() || typed == Profile().aliasName) return;
    const auto ask = [typed] { WorldOpsServerController::WORequest_CreateAliasName(typed); };
    ZMessageBox::instance()->Show(ZMessageType::Question, "notice", ZUtil::ParseString(TextId::AliasQuestion, typed),
                                  CloseBoxThen(Unowned(ask)), CloseBoxThen(On(this, &OptionController::ShowAlias)));
}

void OptionController::RefuseAlias(int textId) {
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "notice", ZUtil::GetString(textId), ZMessageBox::Closing());
    ShowAlias();
}

void OptionController::ShowAlias() { inputAlias->SetText(Profile().aliasName); }

void OptionController::DeleteAccountClick() { AskBeforeDeletion(TextId::DeleteQuestion, DeleteAccount); }

void OptionController::DeleteAccountLocal(bool isDeleteCloudSuccess) {
    TrackingManager::LogDeleteAccount(isDeleteCloudSuccess, TrackingManager::LogDashboard::FACEBOOK);

    const Ref<ZSystem> hub = ZSystem::instance();
    hub->isDataLoadOK = false;
    const bool isErased = Preferences::EraseForGood();
    if (hub->notificationManager) hub->notificationManager->CancelAllNotifications();
    const std::string farewell = ZUtil::GetString(TextId::AccountDeleted) + "\n" + ZUtil::GetString(TextId::GameCloses);
    hub->Run(ShowPopupDelay(ZMessageType::OKBtnOnly, isErased ? farewell : ZUtil::GetString(SaveLeftText),
                            On(hub, [hub] { hub->ApplicationQuitWithoutSaveData(0); }), {}, FarewellDelay));
}

Routine OptionController::ShowPopupDelay(ZMessageType messageBoxType, std::string content, Handler<> yesAction,
                                         Handler<> noAction, float delay) {
    co_await RealSeconds(delay);
    const Ref<ZMessageBox> box = ZMessageBox::instance();
    box->Hide();
    while (box) {
        if (!box->isMessageBoxShowing) box->Show(messageBoxType, "Notice", content, yesAction, noAction);
        co_await NextFrame();
    }
}

void OptionController::SignoutWorldOpsIfNeeded() {
    if (ZSystem::instance()->subMapState() == SubMapState::MAP_STATE_WORLDOPS)
        GuiManager::instance()->worldOps()->Hide();
}

}  // namespace game
