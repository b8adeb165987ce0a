#include "engine/app/App.hpp"
#include "engine/assets/Image.hpp"
#include "engine/input/Device.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/net/Net.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "tests/game/services/social/SocialPlayer.hpp"

namespace game {
namespace {

const std::string FriendsPath = "/me/friends?fields=id,first_name,last_name&limit=100";

std::string PicturePath(std::string_view id) { return Fill("/{0}/picture?g&width=160&height=160&redirect=false", id); }

/// Ann has three friends: "a", whose picture is refused, "b", whose picture is none, and "c".
class Friends : public SocialPlayer {
protected:
    Friends() {
        network.replies[FriendsPath] = {.text = R"({"data": [
            {"id": "a", "first_name": "Ada", "last_name": "Winters"}, {"first_name": "Nobody"}, 5, {"id": "nameless"},
            {"id": "b", "first_name": "Bruno", "last_name": "Castell"},
            {"id": "c", "first_name": "Chika", "last_name": "Mori"}]})"};
        network.replies[PicturePath("b")] = {.text = R"({"data": {"url": "http://pictures.example/none.png"}})"};
        network.replies[PicturePath("c")] = {.text = R"({"data": {"url": "http://pictures.example/c.png"}})"};
        const std::vector<std::uint8_t> png = Held<Image>::Make(4, 4)->ToPng();
        Net::SetStandIn([picture = std::string(png.begin(), png.end())](const HttpRequest& request) {
            return Contains(request.Address(), "none") ? Net::Reply{.status = 404} : Net::Reply{.body = picture};
        });
        LogIn();
    }

    FBUserList& friends = profile.friendlist.fbMyFriends;
};

TEST_F(Friends, AreLoadedOnceThoughTheyAreAskedForTwice) {
    wrapper.GetFriendList();
    wrapper.GetFriendList();
    RunFrames(3);
    wrapper.GetFriendList();
    std::vector<std::string> names;
    for (const FBUserInfo& info : friends.flist) names.push_back(info.fbName);
    EXPECT_THAT(names, ElementsAre("Ada Winters", "Bruno Castell", "Chika Mori"));
    EXPECT_TRUE(profile.friendlist.fbInvitableList.isCache);
    EXPECT_EQ(std::ranges::count(TakeRequests(), FriendsPath), 2);
}

TEST_F(Friends, AFailedPictureDoesNotStopTheRest) {
    wrapper.GetFriendList();
    RunFrames(30);
    EXPECT_THAT(TakeRequests(), ElementsAre(FriendsPath, PicturePath("a"), PicturePath("b"), PicturePath("c")));
    ASSERT_EQ(friends.flist.size(), 3);
    EXPECT_FALSE(friends.flist[0].avatarWasSeted());
    EXPECT_FALSE(friends.flist[1].avatarWasSeted());
    EXPECT_TRUE(friends.flist[2].avatarWasSeted());
    EXPECT_FALSE(social.requestLoadAvatar);
}

TEST_F(Friends, AnAnswerThatIsNoListLeavesThemToBeAskedForAgain) {
    for (const char* text : {"", "<html>", "{}", R"({"data": 3})"}) {
        network.replies[FriendsPath] = {.text = text};
        wrapper.GetFriendList();
        RunFrames(2);
        EXPECT_FALSE(friends.isCache) << text;
    }
}

TEST_F(Friends, ThoseToInviteBringTheirPicturesAddress) {
    network.replies["/me/invitable_friends?limit=100"] = {.text = R"({"data": [{"id": "d", "name": "Dario Lund",
                              "picture": {"data": {"url": "http://pictures.example/d.png"}}}]})"};
    wrapper.AskAllFriendsHaveNotSeenQuellmark();
    RunFrames(20);
    ASSERT_EQ(profile.friendlist.GetInvitableListSize(), 1);
    EXPECT_EQ(profile.friendlist.fbInvitableList.flist[0].fbName, "Dario Lund");
    EXPECT_TRUE(profile.friendlist.fbInvitableList.flist[0].avatarWasSeted());
}

// ---- Invitations

class Invitations : public SocialPlayer {
protected:
    Invitations() { LogIn(); }

    void Invite(std::string_view reply) {
        network.replies[std::string(LocalSocial::InviteDialog)] = {.text = std::string(reply)};
        wrapper.listToInvite = {"x", "y"};
        wrapper.listNameToInvite = {"Friend1", "Friend2"};
        wrapper.DoAppRequest("ann", wrapper.listToInvite);
        RunFrames(2);
    }

    std::string& invited = profile.friendlist.strInvitedList;
};

TEST_F(Invitations, ASentOneAddsItsRecipients) {
    Invite(R"({"request": "1", "to": ["x"]})");
    EXPECT_EQ(LastForm()["to"], Value(Values{"x", "y"}));
    EXPECT_EQ(invited, "x");
    EXPECT_THAT(wrapper.listToInvite, IsEmpty());

    hub->listToInviteByUniqueId = {"u1", "u2"};
    Invite(R"({"request": "2", "to": ["x", "y"]})");
    EXPECT_EQ(invited, "u1;u2;;x;y");
}

TEST_F(Invitations, ThePickedFriendsCountAsInvitedWhateverComesOfIt) {
    hub->listToInviteByUniqueId = {"u1"};
    Invite(R"({"cancelled": true})");
    EXPECT_THAT(wrapper.listToInvite, ElementsAre("x", "y"));
    EXPECT_THAT(wrapper.listNameToInvite, IsEmpty());
    for (const char* reply :
         {R"({"request": "1", "to": "x"})", R"({"to": ["x"]})", R"({"request": "1", "to": [1]})", ""})
        Invite(reply);
    EXPECT_EQ(invited, "u1;");
    EXPECT_THAT(wrapper.listNameToInvite, ElementsAre("Friend1", "Friend2"));

    StartProgramAgain();
    const Ref<ZSystem> next = NewPlayersHub();
    next->LoadGameLocal();
    EXPECT_THAT(next->listToInviteByUniqueId, ElementsAre("u1"));
}

TEST_F(Invitations, TheDialogsForAnotherListLeaveOutWhoWasInvited) {
    invited = "u1;u2";
    wrapper.CallAppRequestAsFriendSelector({});
    EXPECT_EQ(LastForm()["excludeIds"], Value(Values{"u1", "u2"}));
    EXPECT_EQ(LastForm()["maxRecipients"].ToInt(), 20);
    EXPECT_THROW(wrapper.CallAppRequestAsDirectRequest({}), std::invalid_argument);
}

TEST_F(Invitations, PayGoldTheFirstTimeAndCashLater) {
    const int gold = hub->payMoney(), cash = hub->gameMoney();
    social.GetGoldInvitedFB();
    EXPECT_EQ(hub->payMoney(), gold + 20);
    social.GetGoldInvitedFB();
    EXPECT_EQ(hub->payMoney(), gold + 20);
    EXPECT_EQ(hub->gameMoney(), cash + 5000);
}

// ---- The game's page

class Page : public SocialPlayer {
protected:
    Page() { LogIn(); }
};

TEST_F(Page, OpensInTheNetworksAppWhereThatIsInstalled) {
    Settings::Set("socialAppPageLink", "network://page/");
    social.OpenFanpage(false);
    Device::Info().installedPackages = {"com.example.other", "com.facebook.katana"};
    social.OpenFanpage(false);
    EXPECT_THAT(Device::OpenedLinks(), ElementsAre("https://network.example/page", "network://page/page"));
}

TEST_F(Page, ComingBackFromItEndsTheTaskWithOrWithoutALike) {
    hub->runsTheGame = true;
    hub->sr_GuiFreeGoldFB = hub->Object().Add<GuiFreeGoldFB>();
    const auto comeBack = [] {
        App::Pause(true);
        App::Pause(false);
        RunFrames(2);
    };
    comeBack();
    EXPECT_THAT(TakeRequests(), IsEmpty());

    hub->sr_GuiFreeGoldFB->isChecking = true;
    network.replies["me/likes/page"] = {.text = R"({"data": []})"};
    comeBack();
    EXPECT_FALSE(hub->sr_GuiFreeGoldFB->isChecking);
    EXPECT_TRUE(hub->isReceiveGoldLiked());
    comeBack();
    EXPECT_THAT(TakeRequests(), ElementsAre("me/likes/page"));
}

TEST_F(Page, ALikeIsAListThatHoldsSomething) {
    const auto answerTo = [this](const Social::Result& reply) {
        network.replies["me/likes/page"] = reply;
        std::optional<FBLikeResult> heard;
        wrapper.isLikedPage("page", Unowned([&](FBLikeResult result) { heard = result; }));
        RunFrames(2);
        return heard;
    };
    EXPECT_EQ(answerTo({.text = R"({"data": [{"name": "Quellmark"}]})"}), FBLikeResult::SUCCESS);
    EXPECT_EQ(answerTo({.text = R"({"data": []})"}), FBLikeResult::FAILED);
    EXPECT_EQ(answerTo({.error = "refused", .text = R"({"data": [{}]})"}), FBLikeResult::FAILED);
}

}  // namespace
}  // namespace game
