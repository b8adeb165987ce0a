#include "engine/script/OnScreen.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/services/social/FriendItem.hpp"
#include "game/services/social/FriendItemEvent.hpp"
#include "game/services/social/GuiFBEvent.hpp"
#include "tests/game/services/social/SocialPlayer.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using ::testing::Not;

class FriendList : public SocialPlayer {
protected:
    FriendList() {
        hub->curSceneID = SceneID::Map;
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
        hub->SetIsNetworkAvailable(true);
        network.replies["/me/friends?fields=id,first_name,last_name&limit=100"] = {.text = R"({"data": [
            {"id": "a", "first_name": "Ada", "last_name": "Winters"},
            {"id": "b", "first_name": "Bruno", "last_name": "Castell"},
            {"id": "c", "first_name": "Chika", "last_name": "Mori"}]})"};
    }

    Ref<GuiFBEvent> Screen() const { return gui->guiFriendListEvent(); }
    Ref<SceneObject> Root() const { return &Screen()->Object(); }
    std::string Texts() const { return TextsOf(Root()); }
};

TEST_F(FriendList, LogsInShowsWhoPlaysAndPaysTheFirstGoldOnce) {
    hub->FBAddFriendBtnClick();
    RunFrames(3);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_FRIENDLIST);
    EXPECT_THAT(Texts(), HasSubstr("which of your friends play"));
    TapButton(Root(), "Claim");
    EXPECT_EQ(hub->payMoney(), 15);

    TapButton(Root(), "Log in");
    ASSERT_TRUE(RunUntil([&] { return Contains(Texts(), "Chika Mori"); }));
    EXPECT_THAT(Texts(), Not(HasSubstr("which of your friends play")));
    EXPECT_EQ(Screen()->claimButton->Object().IsActive(), true);
    TapButton(Root(), "Claim");
    TapButton(Root(), "Claim");
    EXPECT_EQ(hub->payMoney(), 15 + 10);
    DrawPicture("friends");

    profile.getRewardsFriendsInfo = {};
    ASSERT_TRUE(hub->LoadGameLocal());
    EXPECT_EQ(GuiFBEvent::MarkerToClaim(), -1);
    PressKey(Key::Back);
    EXPECT_FALSE(Root()->IsActive());
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
}

TEST_F(FriendList, TheFirstUnpaidMarkerThatIsReachedIsNext) {
    const struct {
        int friends;
        std::array<int, 4> claimed;
        int marker;
    } cases[] = {{2, {}, -1},
                 {3, {}, 0},
                 {25, {}, 0},
                 {12, {1, 0, 0, 0}, 1},
                 {12, {1, 1, 0, 0}, -1},
                 {15, {1, 0, 0, 1}, 1},
                 {25, {1, 1, 1, 0}, 3},
                 {25, {1, 1, 1, 1}, -1}};
    for (const auto& each : cases) {
        profile.numOfOtherFriend = each.friends;
        std::ranges::copy(each.claimed, profile.getRewardsFriendsInfo.begin());
        EXPECT_EQ(GuiFBEvent::MarkerToClaim(), each.marker) << each.friends;
    }
    GuiFBEvent::ShowFriendList(true);
    EXPECT_FALSE(Screen()->claimButton->IsActive() || Screen()->rewardInfo->IsActive());
    EXPECT_EQ(Screen()->currentProgress->Text(), "20");
}

TEST_F(FriendList, GivesUpOnFriendsWhoDoNotArrive) {
    LogIn();
    network.replies.clear();
    hub->FBAddFriendBtnClick();
    RunSeconds(29);
    EXPECT_THAT(Texts(), HasSubstr("Looking for your friends"));
    RunSeconds(1.5);
    EXPECT_THAT(MessageBoxText(), HasSubstr("could not be found"));
    AnswerMessageBox("OK");
    EXPECT_FALSE(Root()->IsActive());
}

TEST_F(FriendList, PicksWhomToInviteAndTakesThemOffTheList) {
    LogIn();
    hub->listToInviteByUniqueId = {"bob"};
    FacebookFriendList& friends = profile.friendlist;
    friends.fbMyFriends.isCache = friends.fbInvitableList.isCache = true;
    for (const char* name : {"ann", "bob", "cid"})
        friends.fbInvitableList.flist.push_back({name, name, Fill("http://pictures.example/{0}_n.jpg?x", name)});
    GuiFBEvent::ShowFriendList(false);
    Screen()->myFriendBoard->Object().SetOn(false);
    const Ref<FriendItemEvent> board = Screen()->invitableFriendBoard;
    board->Object().SetOn(true);
    RunFrames(3);
    EXPECT_FALSE(board->buttonInvite->IsOn());

    ASSERT_EQ(board->listFriendItem.size(), 2u);
    const Ref<SceneObject> first = &board->listFriendItem[0]->Object(), last = &board->listFriendItem[1]->Object();
    Tap(first);
    Tap(last);
    DrawPicture("friends-to-invite");
    Tap(first);
    EXPECT_THAT(wrapper.listToInvite, ElementsAre("cid"));
    EXPECT_THAT(wrapper.listNameToInvite, ElementsAre("Friend3"));
    EXPECT_THAT(hub->listToInviteByUniqueId, ElementsAre("bob", "cid"));

    network.replies[std::string(LocalSocial::InviteDialog)] = {.text = R"({"request": "1", "to": ["cid"]})"};
    TapButton(&board->Object(), "Invite");
    RunFrames(3);
    EXPECT_EQ(LastForm()["to"][0].ToText(), "cid");
    EXPECT_FALSE(last);
    EXPECT_TRUE(first->IsActive());
    EXPECT_FALSE(board->buttonInvite->IsOn());
}

}  // namespace
}  // namespace game
