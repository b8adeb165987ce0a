#include "engine/assets/Files.hpp"
#include "engine/core/Clock.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "engine/services/Ads.hpp"
#include "engine/services/GameServices.hpp"
#include "engine/services/Social.hpp"
#include "engine/services/Store.hpp"
#include "engine/services/local/LocalOfferWall.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

const std::string GoldPack = "com.sorvane.x9.a.zombie.005paymoney";

/// Then runs the frames in which the answer comes.
void Play(const std::string& script) { ScriptPlayer("script", script + "\nframes 3").Play(); }

class StandInCards : public ::testing::Test, public Tracked {
public:
    void OnBought() { heard.push_back("bought"); }
    void OnCancelled(const std::string&, Store::Refusal reason) {
        heard.push_back(reason == Store::Refusal::UserCancelled ? "cancelled" : "refused");
    }
    void OnRewarded() { heard.push_back("rewarded"); }
    void OnClosed() { heard.push_back("closed"); }

protected:
    StandInCards() {
        Files::SetFolder(folder.Path());
        standins::Install();
    }

    static void Restart() {
        StartProgramAgain();
        standins::Install();
    }

    std::vector<std::string> TakeHeard() { return std::exchange(heard, {}); }

    Store& OpenStore() {
        Store& store = Services::Get<Store>();
        store.bought.Add(this, &StandInCards::OnBought);
        store.cancelled.Add(this, &StandInCards::OnCancelled);
        store.Start({GoldPack});
        RunFrames(2);
        return store;
    }

    static OfferWall& ConnectWall() {
        OfferWall& wall = Services::Get<OfferWall>(OfferWall::Second);
        wall.Connect("", "", {});
        wall.Request("", {});
        RunFrames(2);
        return wall;
    }

    static std::optional<int> BalanceOf(OfferWall& wall) {
        std::optional<int> balance;
        wall.AskBalance(Unowned([&](std::optional<int> told) { balance = told; }));
        RunFrames(2);
        return balance;
    }

    TemporaryFolder folder;
    std::vector<std::string> heard;
};

TEST_F(StandInCards, TheStoreSellsOnlyWhatThePlayerAgreesTo) {
    Store& store = OpenStore();
    store.Buy(GoldPack);
    Play("frames 600\ncheck text TestStore/Title contains \"$ 4.99\"\npress TestStore/Decline");
    EXPECT_THAT(TakeHeard(), ElementsAre("cancelled"));

    store.Buy(GoldPack);
    store.Buy(GoldPack);
    store.Buy("unknown");
    Play("frames 2\npress TestStore/Accept\nwait not visible TestStore");
    EXPECT_THAT(TakeHeard(), ElementsAre("refused", "refused", "bought"));

    // The game has not confirmed it.
    Restart();
    OpenStore();
    EXPECT_THAT(TakeHeard(), ElementsAre("bought"));
}

TEST_F(StandInCards, OnlyAVideoThatRanOutPaysAlsoWhileGameTimeStands) {
    Ads& ads = Services::Get<Ads>();
    ads.rewarded.Add(this, &StandInCards::OnRewarded);
    ads.closed.Add(this, &StandInCards::OnClosed);
    Clock::SetScale(0);

    ads.Show(Ads::Kind::RewardedVideo);
    Play("frames 280\ncheck text TestAd/Seconds == \"1 s\"\npress TestAd/Decline");
    EXPECT_THAT(TakeHeard(), ElementsAre("closed"));

    ads.Show(Ads::Kind::RewardedVideo);
    Play("frames 300");
    EXPECT_THAT(TakeHeard(), ElementsAre("rewarded", "closed"));

    ads.Show(Ads::Kind::Interstitial);
    Play("frames 300");
    EXPECT_THAT(TakeHeard(), ElementsAre("closed"));
}

TEST_F(StandInCards, TheOfferPaysOnceADayAndItsBalanceOutlivesARestart) {
    ConnectWall().Show("", {}, On(this, &StandInCards::OnClosed));
    Play("frames 2\npress TestOffers/Accept");
    EXPECT_THAT(TakeHeard(), ElementsAre("closed"));

    Restart();
    EXPECT_EQ(BalanceOf(ConnectWall()), 10);
    ConnectWall().Spend(10, {});
    ConnectWall().Show("", {}, {});
    Play("frames 2\ncheck not visible TestOffers/Accept\npress TestOffers/Decline");

    Restart();
    EXPECT_EQ(BalanceOf(ConnectWall()), 0);
    Clock::Skip(86400);
    ConnectWall().Show("", {}, {});
    Play("frames 2\npress TestOffers/Accept");
    EXPECT_EQ(BalanceOf(ConnectWall()), 10);
}

TEST_F(StandInCards, AWallThatDoesNotComeIsGivenUp) {
    BootToMap();
    Services::Get<LocalOfferWall>().hasOffers = false;
    Play(R"(press WorldMap/FreeGold
            press 220ZMessageBox/GroupCustomOfferWall/Offers
            check visible FreeGold/Loading
            wait text 220ZMessageBox/txtCaption contains "could not be loaded" within 11
            press 220ZMessageBox/GroupOK/OK
            check not visible FreeGold/Loading)");
}

TEST_F(StandInCards, SigningInAsksUntilThePlayerHasAgreed) {
    const auto signIn = [this] {
        Services::Get<GameServices>().SignIn(Unowned([this](bool isIn) { heard.push_back(isIn ? "in" : "out"); }));
        RunFrames(2);
    };
    signIn();
    signIn();
    Play("press TestSignIn/Decline");
    EXPECT_THAT(TakeHeard(), ElementsAre("out", "out"));

    signIn();
    Play("frames 300");
    EXPECT_THAT(TakeHeard(), ElementsAre("in"));

    Restart();
    signIn();
    EXPECT_THAT(TakeHeard(), ElementsAre("in"));

    Services::Get<GameServices>().SignOut();
    signIn();
    EXPECT_TRUE(IsOnScreen("TestSignIn"));
}

TEST_F(StandInCards, TheNetworkRemembersThePlayerWhoHasFriendsWithPictures) {
    Ref<ZSystem> hub = BootToMap();
    hub->facebookEventManager->AddFriend(true);
    Play("press TestLogin/Accept");
    const std::vector<FBUserInfo>& friends = hub->userData->friendlist.fbMyFriends.flist;
    EXPECT_TRUE(
        RunUntil([&] { return !friends.empty() && std::ranges::all_of(friends, &FBUserInfo::avatarWasSeted); }));

    Restart();
    EXPECT_TRUE(FacebookManager::IsLoggedIn());
}

TEST_F(StandInCards, TheGameWaitsInTheBackgroundWhileItsPageIsOpen) {
    const Ref<ZSystem> hub = BootToMap();
    const auto isLiked = [] {
        std::string reply;
        Services::Get<Social>().Request("me/likes/1", Social::Method::Get, {},
                                        Unowned([&](const Social::Result& result) { reply = result.text; }));
        RunFrames(2);
        return Contains(reply, "name");
    };
    hub->facebookEventManager->OpenFanpage(true);
    Play("press TestLogin/Accept\nwait pressable TestPage/Decline");
    EXPECT_TRUE(hub->isGamePaused);
    EXPECT_FALSE(isLiked());
    Play("press TestPage/Accept");
    EXPECT_FALSE(hub->isGamePaused);
    EXPECT_TRUE(isLiked());
}

TEST_F(StandInCards, ACardKeepsTouchesAndTheBackKeyFromTheGame) {
    BootToMap();
    OpenStore().Buy(GoldPack);
    Play("frames 2\ncheck not visible TestSignIn\ncheck not pressable WorldMap/GiftCode\nkey back");
    EXPECT_THAT(TakeHeard(), ElementsAre("cancelled"));
    Play("check text 220ZMessageBox/txtCaption contains \"canceled\"\npress 220ZMessageBox/GroupOK/OK\nframes 3");
    Play("check not visible 220ZMessageBox\ncheck pressable WorldMap/GiftCode");
}

TEST_F(StandInCards, EachIsDrawnAboveTheWorldMap) {
    BootToMap();
    const auto draw = [](const std::string& name) {
        Play("frames 90");
        const Held<Image> picture = DrawPicture(name);
        EXPECT_TRUE(LooksLike(ColourAt(*picture, {245, 100}), {0.96f, 0.97f, 0.98f, 1})) << name;
        Play("press " + name + "/Decline");
    };
    OpenStore().Buy(GoldPack);
    draw("TestStore");
    Services::Get<Ads>().Show(Ads::Kind::RewardedVideo);
    draw("TestAd");
    ConnectWall().Show("", {}, {});
    draw("TestOffers");
    Services::Get<Social>().ShowFeedDialog(
        {{"linkDescription",
          "Vudozo Vevar mission: Completed in wave 16, killed 370 zombies. Join me to save the world!"}},
        {});
    draw("TestPost");
    Services::Get<Social>().ShowInviteDialog(
        {{"to", Values{"friend-1", "friend-3"}}, {"message", "Play with me, in this awesome game!"}}, {});
    draw("TestInvite");
}

}  // namespace
}  // namespace game
