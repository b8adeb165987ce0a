#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/cloud/CloudPrompts.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

// ---- Game services

void ZSystem::SignInGoogle() {
    ShowWaitBox();
    gPGSManager().SignIn(On(this, [](GPGSResult result) {
        if (result != GPGSResult::SUCCESS) return ShowSignInFailedBox();
        ShowOkBox("Login Google Play Game successful.");
    }));
}

void ZSystem::OpenAchievement() {
    const Handler<> show = On(this, [this] { gPGSManager().ShowAchievementsUI(); });
    ExecuteFunctionWithNetworkStatus(Unowned([show] { SignInIfNeeded(show); }));
}

void ZSystem::OpenLeaderBoard() {
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "notice", "Coming soon...", ZMessageBox::Closing());
}

// ---- The social network

void ZSystem::ShowIconFacebookAndGoogle() {
    if (!sr_GuiFreeGoldFB) return;
    if (curSceneID == SceneID::Map) {
        const bool isTutorialOver = userData->tutorialStep >= ConfigManager::instance()->configTutorial()->GetEndTuto();
        sr_GuiFreeGoldFB->ShowIconLikedFB(isTutorialOver && !isReceiveGoldLiked());
    }
    sr_GuiFreeGoldFB->ShowIconInviteFB(false);
    sr_GuiFreeGoldFB->ShowIconAchivement(false);
    sr_GuiFreeGoldFB->ShowIconActivities(false);
    sr_GuiFreeGoldFB->ShowIconNotifications(false);
}

void ZSystem::FBLikeClick() {
    sr_GuiFreeGoldFB->Show(true, true, ZUtil::GetString(TextId::LikeOfferTitle), ZUtil::GetString(TextId::LikeOffer),
                           receiveGoldLiked, 0, false);
}

void ZSystem::FBAddFriendClick(bool autologin) {
    ExecuteFunctionWithNetworkStatus(On(this, [this, autologin] { facebookEventManager->AddFriend(autologin); }));
}

void ZSystem::FBAddFriendBtnClick() {
    NewFriendNotifications.Raise();
    FBAddFriendClick(false);
}

void ZSystem::FBGetFriendClick() { FBAddFriendClick(true); }

// There is no activity feed to show: only a player who is offline gets an answer.
void ZSystem::ActivityBtnClick() { ExecuteFunctionWithNetworkStatus({}); }

void ZSystem::LoginFBSuccessCB() {
    TrackingManager::LogConnectFacebook(TrackingManager::LogDashboard::FACEBOOK |
                                        TrackingManager::LogDashboard::APPSFLYER);
}

}  // namespace game
