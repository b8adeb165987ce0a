#include "engine/assets/Preferences.hpp"
#include "engine/ui/Label.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "game/screens/RemindLoginFB.hpp"
#include "tests/game/services/social/SocialPlayer.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

class SocialDialogs : public SocialPlayer {
protected:
    SocialDialogs() {
        hub->sr_GuiFreeGoldFB = dialog;
        hub->SetIsNetworkAvailable(true);
        hub->SetLevel(4);
        hub->sessionPlayingGamePerDay = 1;
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
    }

    Ref<GuiFreeGoldFB> dialog = gui->Object().Below<GuiFreeGoldFB>(Which::Any);
    Ref<RemindLoginFB> reminder = gui->remindLoginFB;
};

TEST_F(SocialDialogs, AGiftIsPaidByItsOkAndOnlyOnce) {
    const int cash = hub->gameMoney();
    dialog->Show(false, false, "Gift", "For you", 10, 500, false);
    dialog->OnBtnYesOnly();
    EXPECT_EQ(hub->payMoney(), 15);

    dialog->Show(false, false, "Gift", "For you", 10, 500, true);
    RunFrames(2);
    DrawPicture("gift");
    TapButton(&dialog->Object(), "OK");
    dialog->OnBtnYesOnly();
    EXPECT_FALSE(dialog->IsActive());
    EXPECT_EQ(hub->payMoney(), 15 + 10);
    EXPECT_EQ(hub->gameMoney(), cash + 500);
}

TEST_F(SocialDialogs, OneRewardStandsInTheMiddleAndALikeShowsNone) {
    const struct {
        bool isLike;
        int gold, cash;
        bool showsGold, showsCash;
        float goldX;
    } cases[] = {{false, 50, 0, true, false, 0},
                 {false, 0, 9, false, true, 0},
                 {false, 0, 0, true, true, 150},
                 {false, 5, 9, true, true, 150},
                 {true, 50, 0, false, false, 0}};
    for (const auto& each : cases) {
        dialog->Show(true, each.isLike, "", "", each.gold, each.cash, false);
        EXPECT_EQ(dialog->GoldReward->IsOn(), each.showsGold);
        EXPECT_EQ(dialog->CashReward->IsOn(), each.showsCash);
        EXPECT_EQ(dialog->GoldReward->LocalPosition().x, each.goldX);
    }
}

TEST_F(SocialDialogs, TheLikeTaskOpensThePageAndWaitsForThePlayersReturn) {
    hub->FBLikeClick();
    RunFrames(2);
    DrawPicture("like");
    TapButton(&dialog->Object(), "Yes");
    EXPECT_TRUE(dialog->isChecking);

    dialog->isChecking = false;
    hub->SetIsReceiveGoldLiked(true);
    hub->FBLikeClick();
    dialog->OnBtnYes();
    EXPECT_FALSE(dialog->isChecking);
}

TEST_F(SocialDialogs, TheReminderIsForPlayersWhoCouldLogIn) {
    EXPECT_TRUE(RemindLoginFB::IsShowRemindFB());
    EXPECT_GT(profile.timePopupRemindFB, 0);

    hub->SetLevel(3);
    EXPECT_FALSE(RemindLoginFB::IsShowRemindFB());
    hub->SetLevel(4);
    for (const int session : {0, 2}) {
        hub->sessionPlayingGamePerDay = session;
        EXPECT_FALSE(RemindLoginFB::IsShowRemindFB());
    }
    hub->sessionPlayingGamePerDay = 1;
    LogIn();
    EXPECT_FALSE(RemindLoginFB::IsShowRemindFB());
}

TEST_F(SocialDialogs, TheReminderComesFourTimesInALifeAndLogsIn) {
    for (int time = 1; time <= 4; ++time) {
        EXPECT_TRUE(RemindLoginFB::IsShowRemindFB());
        reminder->Show();
        RunFrames(2);
        if (time == 1) DrawPicture("login-reminder");
        if (time < 4) TapButton(&reminder->Object(), "Not now");
    }
    EXPECT_FALSE(RemindLoginFB::IsShowRemindFB());
    EXPECT_EQ(Preferences::Get("requestLoginFBCounter", 0), 4);

    TapButton(&reminder->Object(), "Log in");
    EXPECT_TRUE(RunUntil([&] { return network.IsLoggedIn(); }));
    EXPECT_FALSE(reminder->IsActive());
}

}  // namespace
}  // namespace game
