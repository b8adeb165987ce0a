#include <set>

#include "engine/assets/Image.hpp"
#include "engine/input/Device.hpp"
#include "tests/game/services/social/SocialPlayer.hpp"

namespace game {
namespace {

using ::testing::Contains;
using ::testing::Not;
using ::testing::StartsWith;

struct SocialAction {
    std::string name;
    std::function<void(FacebookEventManager&, bool autoLogin)> run;
    std::string request;  ///< by which the network notices it
};

const std::vector<SocialAction>& AllActions() {
    static const std::vector<SocialAction> actions{
        {"friends", [](auto& social, bool autoLogin) { social.AddFriend(autoLogin); },
         "/me/friends?fields=id,first_name,last_name&limit=100"},
        {"invitation", [](auto& social, bool autoLogin) { social.OpenAppRequest(autoLogin); }, "dialog/invite"},
        {"page", [](auto& social, bool autoLogin) { social.OpenFanpage(autoLogin); }, "https://network.example/page"},
        {"like", [](auto& social, bool autoLogin) { social.CheckLikedPage(autoLogin); }, "me/likes/page"},
        {"achievement", [](auto& social, bool autoLogin) { social.FeedAchievement(1, "", "", 0, autoLogin); },
         "dialog/feed"},
        {"score", [](auto& social, bool autoLogin) { social.FeedScoreAchievement(5, autoLogin); }, "dialog/feed"},
        {"battle", [](auto& social, bool autoLogin) { social.FeedBattleEndlessResults(autoLogin, 5, 37); },
         "dialog/feed"},
    };
    return actions;
}

class SocialActions : public SocialPlayer, public ::testing::WithParamInterface<SocialAction> {
protected:
    /// Runs the action, and answers whether the network noticed.
    bool Reaches(bool autoLogin) {
        GetParam().run(social, autoLogin);
        RunFrames(6);
        std::vector<std::string> seen = TakeRequests();
        seen.insert(seen.end(), Device::OpenedLinks().begin(), Device::OpenedLinks().end());
        return ::testing::Value(seen, Contains(GetParam().request));
    }
};

TEST_P(SocialActions, RunAtOnceForAPlayerWhoIsLoggedIn) {
    LogIn();
    EXPECT_TRUE(Reaches(false));
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_P(SocialActions, LogInFirstBehindAWaitingBoxAndThenGoOn) {
    GetParam().run(social, true);
    EXPECT_EQ(MessageBoxText(), "NOTICE | Please wait | OK");
    EXPECT_TRUE(Reaches(true));
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_TRUE(profile.isReqLoginFacebook);
    EXPECT_THAT(network.events.Names(), Contains("VH_LoginFacebook"));
}

TEST_P(SocialActions, SayThatThereIsNoConnectionAndLeaveNoTrace) {
    const auto fails = [this](bool autoLogin) {
        EXPECT_FALSE(Reaches(autoLogin));
        const bool isTold = MessageBoxText() == "NOTICE | Failed to connect to Facebook. | OK";
        if (isTold) AnswerMessageBox("OK");
        return isTold;
    };
    // The friends' list opens without a log-in too.
    EXPECT_EQ(fails(false), GetParam().name != "friends");
    network.playerCancels = true;
    EXPECT_TRUE(fails(true));
    network.playerCancels = false;
    network.accountId.clear();
    EXPECT_TRUE(fails(true));
    EXPECT_FALSE(profile.isReqLoginFacebook);
    EXPECT_THAT(network.events.Names(), Not(Contains("VH_LoginFacebook")));
}

INSTANTIATE_TEST_SUITE_P(All, SocialActions, ::testing::ValuesIn(AllActions()),
                         [](const auto& info) { return info.param.name; });

using Session = SocialPlayer;

TEST_F(Session, AQuickLogInSaysNothingAndFetchesNothingOfItsOwn) {
    network.playerCancels = true;
    social.CallQuickLogin();
    RunFrames(3);
    EXPECT_EQ(MessageBoxText(), "");

    network.playerCancels = false;
    network.loginReply = R"({"granted_permissions": ["email", "publish_actions"]})";
    social.CallQuickLogin();
    RunFrames(3);
    EXPECT_TRUE(network.IsLoggedIn());
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_TRUE(hub->isGrantedFacebookPublishActions);
    EXPECT_FALSE(profile.isReqLoginFacebook);
}

TEST_F(Session, TheOwnNameAndPictureAreAskedForOnce) {
    network.replies["/me?fields=id,name"] = {.text = R"({"name": "Ann"})"};
    network.replies["/ann/picture?g&width=128&height=128&redirect=false"] = {
        .text = R"({"data": {"url": "https://network.example/ann.png"}})"};
    network.LogIn({}, {});
    RunFrames(20);
    EXPECT_THAT(TakeRequests(),
                ElementsAre("/me?fields=id,name", "/ann/picture?g&width=128&height=128&redirect=false"));
    EXPECT_TRUE(social.isCompleteGetUserInfos());
    EXPECT_EQ(social.myDisplayName + " " + social.myFBAvatarUrl, "Ann https://network.example/ann.png");
}

TEST_F(Session, TheStartIsReportedWithItsTime) {
    EXPECT_THAT(network.events.Names(), ElementsAre("ActivateApp", "VH_StartGame"));
    const Value values = network.events.All().back().values;
    EXPECT_TRUE(values["TimeFromStart"].Is<float>());
    EXPECT_EQ(values["valueToSum"], Value(1.f));
}

TEST_F(Session, PermissionToPostIsFoundInEitherFormOfAReply) {
    const auto scan = [this](std::string_view reply) {
        hub->isGrantedFacebookPublishActions = false;
        FacebookEventManager::checkPublishPermissionGranted(reply);
        return hub->isGrantedFacebookPublishActions;
    };
    EXPECT_TRUE(scan(R"({"permissions": "email,publish_actions"})"));
    EXPECT_TRUE(scan(R"({"permissions": "email", "granted_permissions": ["publish_actions"]})"));
    EXPECT_FALSE(scan(R"({"granted_permissions": ["publish_to_groups"]})"));
    EXPECT_FALSE(scan("<html>"));
}

// ---- Posts

class Posts : public SocialPlayer {
protected:
    Posts() {
        LogIn();
        hub->isGrantedFacebookPublishActions = true;
    }

    Value Post(const std::function<void()>& post) {
        post();
        return LastForm();
    }
};

TEST_F(Posts, AskForPermissionUntilItIsGiven) {
    hub->isGrantedFacebookPublishActions = false;
    const auto post = [this] {
        social.FeedBattleEndlessResults(true, 5, 37);
        RunFrames(3);
        return TakeRequests();
    };
    const auto isRefused = [] {
        const bool isTold = ::engine::Contains(MessageBoxText(), "the game may not post for you");
        if (isTold) AnswerMessageBox("OK");
        return isTold;
    };
    network.playerCancels = true;
    EXPECT_THAT(post(), IsEmpty());
    EXPECT_TRUE(isRefused());

    network.playerCancels = false;
    network.loginReply = R"({"declined_permissions": ["publish_actions"]})";
    EXPECT_THAT(post(), IsEmpty());
    EXPECT_TRUE(isRefused());

    network.loginReply = "{}";
    EXPECT_THAT(post(), ElementsAre("dialog/feed"));
    network.playerCancels = true;
    EXPECT_THAT(post(), ElementsAre("dialog/feed"));
}

TEST_F(Posts, SayWhatWasAchieved) {
    Settings::Set(Settings::Cdn, "https://cdn.example");
    Settings::Set("socialDeepLink", "https://network.example/game");
    const Value battle = Post([this] { social.FeedBattleEndlessResults(true, 5, 37); });
    EXPECT_EQ(battle["linkDescription"].ToText(),
              "Vudozo Vevar mission: Completed in wave 5, killed 37 zombies. Join me to save the world!");
    EXPECT_EQ(battle["link"].ToText(), "https://network.example/game");
    EXPECT_EQ(battle["picture"].ToText(), "https://cdn.example/CDNImages/fb_battle02.png");

    std::set<std::string> linkNames, texts;
    for (int time = 0; time < 60; ++time) {
        const Value ordinary = Post([this] { social.FeedAchievement(6, "", "Kill 50 zombies.", 10, true); });
        EXPECT_THAT(ordinary["linkDescription"].ToText(), HasSubstr("Kill 50 zombies."));
        const Value boss = Post([this, time] { social.FeedAchievement(7 + time % 3, "", "Kill it.", 10, true); });
        EXPECT_EQ(boss["picture"].ToText(), "https://cdn.example/CDNImages/fb_bossRocky.png");
        linkNames.insert(boss["linkName"].ToText());
        texts.insert({ordinary["linkDescription"].ToText(), boss["linkDescription"].ToText()});
    }
    EXPECT_EQ(linkNames.size(), 5);
    EXPECT_EQ(texts.size(), 4);
}

TEST_F(Posts, APictureIsUploadedAsAFile) {
    FacebookManager::CallFBShareImage(*Held<Image>::Make(2, 2), "Look!", {});
    const Value file = LastForm()["image"];
    EXPECT_THAT(file["fileName"].ToText(), ::testing::MatchesRegex("Quellmark_[1-9][0-9_]*_[0-9][0-9]\\.png"));
    EXPECT_THAT(file["bytes"].ToText(), StartsWith("\x89PNG"));
    EXPECT_EQ(LastForm()["message"].ToText(), "Look!");
}

}  // namespace
}  // namespace game
