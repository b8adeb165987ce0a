#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/hub/TextIds.hpp"
#include "game/online/cloud/CloudPrompts.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/social/GameCenterMng.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"

namespace game {
namespace {

void QueueSyncBox(void (*show)(), POPUP_NAME name) {
    PopupController::Instance()->Push(Unowned(show), name, POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::WORLDMAP);
}

void AskToSync() {
    ShowYesNoBox(ZUtil::GetString(TextId::ProposeSync), Unowned(ControlMap2D::DoSaveDataBecausePopupRemind));
}

void AskToSignIn() { ShowOkBox(ZUtil::GetString(TextId::SignInToSync)); }

void AskToUpload() {
    const auto upload = [] { ZSystem::instance()->QuickSaveGameOnCloud(DISPLAY_TYPE::WORLDMAP); };
    ZSystem::instance()->AskUserToSaveDataToCloud(CloseBoxThen(Unowned(upload)), CloseBoxThen({}));
}

void GoOnAfterSignIn(GPGSResult result) {
    if (result == GPGSResult::SUCCESS) return QueueSyncBox(AskToUpload, POPUP_NAME::ASKTOUPLOADDATA);
    if (ZSystem::instance()->curSceneID == SceneID::Map) ShowSignInFailedBox();
}

}  // namespace

void ControlMap2D::OpenRemindSyncPopup() { QueueSyncBox(AskToSync, POPUP_NAME::ASKTOSYNCDATA); }

void ControlMap2D::DoSaveDataBecausePopupRemind() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->gPGSManager().isSignedIn()) return QueueSyncBox(AskToUpload, POPUP_NAME::ASKTOUPLOADDATA);
    if (GameCenterMng::IsAlreadyInitGC()) return QueueSyncBox(AskToSignIn, POPUP_NAME::ASKTOLOGINGAME);
    if (!hub->userData->isSynchonized) hub->gPGSManager().SignIn(Unowned(GoOnAfterSignIn));
}

}  // namespace game
