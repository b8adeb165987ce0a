#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// The task is done whether the player likes the page or not.
void EndLikeTask() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (const Ref<GuiFreeGoldFB> dialog = hub->sr_GuiFreeGoldFB) {
        dialog->isChecking = false;
        dialog->ShowIconLikedFB(false);
    }
    hub->SetIsReceiveGoldLiked(true);
    SaveOnDevice(*hub);
    ZMessageBox::instance()->Hide();
}

}  // namespace

void FacebookEventManager::OpenFanpage(bool autoLogin) {
    PassLoginGate(autoLogin, Unowned([] { FacebookManager::OpenFanPage(ZSystem::instance()->idFanpapeFacebook); }));
}

void FacebookEventManager::CheckLikedPage(bool autoLogin) {
    PassLoginGate(autoLogin, On(this, &FacebookEventManager::CheckLikedPageExc));
}

void FacebookEventManager::CheckLikedPageExc() {
    facebookManager.isLikedPage(ZSystem::instance()->idFanpapeFacebook, Unowned(EndLikeTask));
}

}  // namespace game
