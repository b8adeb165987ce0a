#include "game/services/social/GuiFBEvent.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/ReviveUI.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/points/ControlMap2DNotice.hpp"
#include "game/online/ZClient.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/services/social/FriendItemEvent.hpp"
#include "game/services/social/Invites.hpp"
#include "game/services/social/TextIds.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {
namespace {

constexpr int MostFriends = GuiFBEvent::INVITE_FRIEND_MARKER.back().friends;

bool HaveFriendsArrived() {
    const FacebookFriendList& friends = Profile().friendlist;
    return friends.fbMyFriends.isCache && friends.fbInvitableList.isCache;
}

bool IsClaimed(int marker) { return Profile().getRewardsFriendsInfo[marker] != 0; }

/// None before the player has first opened it.
Ref<GuiFBEvent> OpenScreen() {
    const Ref<GuiManager> gui = GuiManager::instance();
    return gui->IsScreenActive(ScreenId::guiFriendListEvent) ? gui->guiFriendListEvent() : nullptr;
}

}  // namespace

void GuiFBEvent::Describe(ClassList<GuiFBEvent>& it) {
    FIELDS(btnExitFB, loadingObj, goTabs, tabs, myFriendBoard, invitableFriendBoard, leftboardInfo, rewardInfo,
           UIProgress, currentProgress, totalRequest, rewardAmount, friendMarker, claimButton);
    METHODS(Init, AutoScaleIphoneX, TabMyFriend_Click, TabInvitableFriend_Click, OnBtnClaimClick, OnBtnExitClick);
}

void GuiFBEvent::Init() {
    for (const Marker* marker = INVITE_FRIEND_MARKER.data(); const Ref<SceneObject> row : friendMarker) {
        row->Child("Friends")->Get<Label>()->SetText(ZUtil::ParseString(TextId::FriendsNeeded, marker->friends));
        row->Child("Gold")->Get<Label>()->SetText(ToText(marker->gold));
        ++marker;
    }
}

void GuiFBEvent::AutoScaleIphoneX() { MoveClearOfNotch(*btnExitFB); }

// ---- Opening and closing

void GuiFBEvent::ShowFriendList(bool forceShowWithoutFB) {
    GuiManager::instance()->guiFriendListEvent()->Open(forceShowWithoutFB);
}

void GuiFBEvent::Open(bool forceShowWithoutFB) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_NONE) {
        hub->SetSubMapState(SubMapState::MAP_STATE_FRIENDLIST);
        hub->CheckForHidingAd();
    }
    GuiManager::instance()->ShowShow(&Object());
    Object().SetTreeOn(true);
    goTabs->SetOn(false);
    TabMyFriend_Click();

    isWaitToLoadList = !forceShowWithoutFB && !HaveFriendsArrived();
    if (!isWaitToLoadList) return ChildInit();
    getFriendListTimer = 0;
    leftboardInfo->SetOn(false);
    myFriendBoard->HideNotes();
}

void GuiFBEvent::OnFixedStep() {
    if (!isWaitToLoadList) return;
    if (HaveFriendsArrived()) {
        isWaitToLoadList = false;
        return ChildInit();
    }
    getFriendListTimer += Clock::FixedStep();
    if (getFriendListTimer <= GET_FRIENDLIST_TIMEOUT) return;
    isWaitToLoadList = false;
    loadingObj->SetOn(false);
    ShowOkBox(ZUtil::GetString(TextId::FriendsDidNotArrive), Unowned(Hide));
}

void GuiFBEvent::ChildInit() {
    loadingObj->SetOn(false);
    leftboardInfo->SetOn(true);
    CheckCurrentFriendToClaimRewards();

    FacebookManager& network = ZSystem::instance()->facebookEventManager->facebookManager;
    network.listToInvite.clear();
    network.listNameToInvite.clear();
    const FacebookFriendList& friends = Profile().friendlist;
    myFriendBoard->Init(FriendlistSubTab::MyFriends, friends.fbMyFriends);
    invitableFriendBoard->Init(FriendlistSubTab::InvitableFriends, friends.fbInvitableList);
}

void GuiFBEvent::Hide() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_FRIENDLIST) hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    if (const Ref<GuiFBEvent> screen = OpenScreen()) GuiManager::instance()->HideHide(&screen->Object());
}

void GuiFBEvent::OnBtnExitClick() {
    CheckUpdateNotifier();
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->curSceneID != SceneID::Map) {
        hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
        *ReviveUI::isNeedPauseZB = false;
    } else {
        Hide();
    }
    if (!ZTutorialManager::IsRunning()) return;
    ZTutorialManager::CompleteTutorial2();
    hub->SaveGame();
}

// ---- The two lists

void GuiFBEvent::TabMyFriend_Click() {
    myFriendBoard->Object().SetOn(true);
    invitableFriendBoard->Object().SetOn(false);
    tabs.at(0)->SetOn(false);
    tabs.at(1)->SetOn(true);
}

void GuiFBEvent::TabInvitableFriend_Click() { ZSystem::instance()->facebookEventManager->OpenAppRequest(true); }

void GuiFBEvent::RefreshInvitableBoard() {
    if (const Ref<GuiFBEvent> screen = OpenScreen()) screen->invitableFriendBoard->RefreshListInvitable();
}

// ---- The gold

int GuiFBEvent::currentNumOfFriend() {
    const UserData& profile = Profile();
    return Add(static_cast<int>(profile.friendlist.fbMyFriends.flist.size()), profile.numOfOtherFriend);
}

int GuiFBEvent::MarkerToClaim() {
    const int friends = currentNumOfFriend();
    for (int index = 0; const Marker& marker : INVITE_FRIEND_MARKER) {
        if (!IsClaimed(index) && marker.friends <= friends) return index;
        ++index;
    }
    return -1;
}

bool GuiFBEvent::CheckCurrentFriendToClaimRewards() {
    const int friends = currentNumOfFriend();
    currentMarker = MarkerToClaim();
    currentProgress->SetText(ToText(std::min(friends, MostFriends)));
    totalRequest->SetText(ToText(MostFriends));
    UIProgress->SetFill(static_cast<float>(friends) / MostFriends);

    int next = -1;
    for (int index = 0; const Ref<SceneObject> row : friendMarker) {
        row->SetOn(!IsClaimed(index));
        if (next < 0 && !IsClaimed(index)) next = index;
        ++index;
    }
    if (next >= 0) rewardAmount->SetText(ToText(INVITE_FRIEND_MARKER[next].gold));
    rewardInfo->SetOn(next >= 0);
    claimButton->Object().SetOn(next >= 0);
    claimButton->SetOn(currentMarker >= 0);
    return currentMarker >= 0;
}

void GuiFBEvent::OnBtnClaimClick() {
    if (currentMarker < 0 || IsClaimed(currentMarker) || ZClient::IsLoading()) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    const int gold = INVITE_FRIEND_MARKER[currentMarker].gold;
    hub->userData->getRewardsFriendsInfo[currentMarker] = 1;
    hub->AddPayMoney(gold);
    hub->SaveGameLocal();
    TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::INVITE_FRIENDS, gold,
                                    TrackingManager::LogDashboard::FACEBOOK);
    CheckCurrentFriendToClaimRewards();
}

bool GuiFBEvent::NeedToGetReward() {
    // The service that would know the player by a name of its own is not there.
    Invites::CountNewFriends(*ZSystem::instance(), "");
    return MarkerToClaim() >= 0;
}

void GuiFBEvent::CheckUpdateNotifier() {
    const Ref<SceneObject> badge = ControlMap2D::instance()->notifierAddFriend;
    if (badge) badge->Get<ControlMap2DNotice>()->Say(NeedToGetReward() ? "1" : "");
}

}  // namespace game
