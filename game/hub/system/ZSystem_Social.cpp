#include "game/hub/ZSystem.hpp"
#include "game/online/cloud/CloudPrompts.hpp"
#include "game/online/cloud/GPGSManager.hpp"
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

void ZSystem::ShowIconFacebookAndGoogle() { PENDING("shows the like icon of GuiFreeGoldFB and hides its other icons"); }

void ZSystem::FBLikeClick() { PENDING("offers receiveGoldLiked for liking the page with GuiFreeGoldFB::Show"); }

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
