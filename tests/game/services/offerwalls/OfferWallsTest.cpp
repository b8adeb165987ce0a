#include "engine/net/Net.hpp"
#include "engine/services/Settings.hpp"
#include "engine/services/local/LocalOfferWall.hpp"
#include "game/services/offerwalls/FyberManager.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"
#include "tests/game/hub/PlayersHub.hpp"

namespace game {
namespace {

/// Its answers tell of the balance at the time of the question, and come when the test wants them.
class SlowWall : public LocalOfferWall {
public:
    void AskBalance(Handler<std::optional<int>> done) override {
        answers.push_back([done, asked = static_cast<int>(balance)] { done(asked); });
    }

    std::vector<std::function<void()>> answers;
};

/// It carries spends out, and their answers are lost.
class MuteWall : public LocalOfferWall {
public:
    void Spend(int amount, Handler<bool> done) override {
        LocalOfferWall::Spend(amount, Unowned([done](bool) { done(false); }));
    }
};

/// The player has 100 gold and is on the map. Both walls can be reached.
class OfferWalls : public PlayersHub {
protected:
    OfferWalls() {
        Net::SetReach(NetReach::LocalNetwork);
        hub->SetPayMoney(100);
        hub->SaveChange();
        FindWalls();
    }

    /// A new start of the program finds both walls as they were.
    void FindWalls() {
        tapjoy = TapjoyManager::instance();
        fyber = hub->fyberManager = hub->Object().Add<FyberManager>();
        RunFrames(3);
    }

    void KillGame() {
        const double balance = wall().balance;
        BeginAnew();
        ASSERT_TRUE(hub->LoadGameLocal());
        Net::SetReach(NetReach::LocalNetwork);
        wall().balance = balance;
        FindWalls();
    }

    static LocalOfferWall& wall() { return Services::Get<LocalOfferWall>(OfferWall::First); }
    static LocalOfferWall& secondWall() { return Services::Get<LocalOfferWall>(OfferWall::Second); }

    /// Answers every box of earned gold that comes.
    void Settle() {
        tapjoy->AskBalance();
        for (int frame = 0; frame < 20; ++frame) {
            RunFrames();
            if (Contains(MessageBoxText(), "You have earned")) AnswerMessageBox("OK");
        }
    }

    Ref<TapjoyManager> tapjoy;
    Ref<FyberManager> fyber;
};

TEST_F(OfferWalls, GoldIsCreditedOnceThoughItCannotBeSpent) {
    wall().balance = 40;
    wall().refusesToSpend = true;
    Settle();
    Settle();
    EXPECT_EQ(hub->payMoney(), 140);

    wall().balance += 10;
    Settle();
    EXPECT_EQ(hub->payMoney(), 150);
    KillGame();
    Settle();
    EXPECT_EQ(hub->payMoney(), 150);
    EXPECT_EQ(wall().balance, 0);

    wall().balance += 5;
    Settle();
    EXPECT_EQ(hub->payMoney(), 155);
    EXPECT_EQ(wall().balance, 0);
}

TEST_F(OfferWalls, TheFirstWallsGoldOutlivesAKillInAnyFrame) {
    for (int frames = 0; frames < 12; ++frames) {
        SCOPED_TRACE(frames);
        const int before = hub->payMoney();
        wall().balance += 40;
        tapjoy->AskBalance();
        for (int frame = 0; frame < frames; ++frame) {
            RunFrames();
            if (frame >= 4 && !MessageBoxText().empty()) AnswerMessageBox("OK");
        }
        KillGame();
        Settle();
        EXPECT_EQ(hub->payMoney(), before + 40);
        EXPECT_EQ(wall().balance, 0);
    }
}

TEST_F(OfferWalls, ABoxThatOutlivesTheMapDoesNotPayWhatABattleHasCredited) {
    wall().balance = 40;
    tapjoy->AskBalance();
    RunFrames(5);
    ASSERT_THAT(MessageBoxText(), HasSubstr("You have earned"));
    BeIn(GameState::GAME_STATE_ACTION_PHRASE);
    tapjoy->AskBalance();
    RunFrames(5);
    EXPECT_EQ(hub->payMoney(), 140);
    AnswerMessageBox("OK");
    EXPECT_EQ(hub->payMoney(), 140);
}

TEST_F(OfferWalls, AnAnswerFromBeforeASpendPaysNothingAgain) {
    BeIn(GameState::GAME_STATE_LOADING_MAP);
    SlowWall& slow = Services::Replace(std::make_unique<SlowWall>(), OfferWall::First);
    slow.Connect({}, {}, {});
    slow.balance = 40;
    RunFrames();
    tapjoy->AskBalance();
    tapjoy->AskBalance();
    for (std::size_t next = 0; next < slow.answers.size(); ++next) {
        const std::function<void()> answer = slow.answers[next];
        answer();
        RunFrames(3);
    }
    EXPECT_EQ(slow.answers.size(), 3);
    EXPECT_EQ(slow.balance, 0);
    EXPECT_EQ(hub->payMoney(), 140);
}

TEST_F(OfferWalls, ASpendWhoseAnswerWasLostIsNotTakenFromLaterGold) {
    hub->SetTapjoyMoney(40);
    wall().balance = 10;
    Settle();
    EXPECT_EQ(hub->payMoney(), 110);
    EXPECT_EQ(hub->tapjoyMoney(), 0);
}

TEST_F(OfferWalls, ALostAnswerToASpendIsMadeUpForBeforeNewGoldHidesIt) {
    BeIn(GameState::GAME_STATE_LOADING_MAP);
    LocalOfferWall& mute = Services::Replace(std::make_unique<MuteWall>(), OfferWall::First);
    mute.Connect({}, {}, {});
    mute.balance = 40;
    RunFrames();
    tapjoy->AskBalance();
    RunFrames(6);
    EXPECT_EQ(mute.balance, 0);
    mute.balance += 50;
    tapjoy->AskBalance();
    RunFrames(6);
    EXPECT_EQ(hub->payMoney(), 190);
}

TEST_F(OfferWalls, TheFirstWallOpensOnceAndPausesTheGame) {
    wall().hasOffers = true;
    tapjoy->ShowOffers();
    RunSeconds(0.05);
    EXPECT_EQ(wall().timesShown, 0);
    ASSERT_TRUE(RunUntil([] { return Contains(MessageBoxText(), "Game paused"); }, 30));
    RunSeconds(6);
    EXPECT_EQ(wall().timesShown, 1);
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(OfferWalls, TheFirstWallIsTriedWithoutAConnectionToo) {
    wall().isReachable = false;
    tapjoy->ShowOffers();
    RunSeconds(1);
    wall().isReachable = wall().hasOffers = true;
    tapjoy->Connection({});
    RunSeconds(0.9);
    EXPECT_EQ(wall().timesShown, 0);
    RunSeconds(0.3);
    EXPECT_EQ(wall().timesShown, 1);
}

TEST_F(OfferWalls, OneThatIsSlowToComeDoesNotCoverABattle) {
    wall().hasOffers = secondWall().hasOffers = true;
    tapjoy->ShowOffers();
    fyber->ShowOffers();
    BeIn(GameState::GAME_STATE_ACTION_PHRASE);
    RunSeconds(6);
    EXPECT_EQ(wall().timesShown + secondWall().timesShown, 0);

    BeIn(GameState::GAME_STATE_MAP);
    fyber->ShowOffers();
    EXPECT_THAT(MessageBoxText(), HasSubstr("Game paused"));
}

TEST_F(OfferWalls, OfflineTheyAskForTheInternet) {
    Net::SetReach(NetReach::None);
    tapjoy->ShowOffers();
    EXPECT_THAT(MessageBoxText(), HasSubstr("You need an internet connection"));
    fyber->ShowOffers();
    EXPECT_THAT(MessageBoxText(), HasSubstr("Failed to connect to Fyber."));
}

TEST_F(OfferWalls, TheSecondWallIsWaitedForLongOnlyTheFirstTime) {
    const auto secondsToGiveUp = [this] {
        fyber->ShowOffers();
        int frames = 0;
        while (MessageBoxText().empty() && ++frames < 600) RunFrames();
        AnswerMessageBox("OK");
        return frames / 60.0;
    };
    EXPECT_NEAR(secondsToGiveUp(), 6.5, 0.2);
    EXPECT_NEAR(secondsToGiveUp(), 1.5, 0.1);
}

TEST_F(OfferWalls, TheSecondWallThatIsAskedForTwiceReportsNoFailure) {
    secondWall().hasOffers = true;
    fyber->ShowOffers();
    RunSeconds(1);
    fyber->ShowOffers();
    RunSeconds(7);
    EXPECT_EQ(secondWall().timesShown, 1);
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(OfferWalls, TheSecondWallOpensAtTheEndOfTheWaitInWhichOffersCame) {
    fyber->ShowOffers();
    RunSeconds(2.7);
    secondWall().hasOffers = true;
    fyber->ForceRequestAd();
    RunSeconds(0.5);
    EXPECT_EQ(secondWall().timesShown, 0);
    RunSeconds(0.5);
    EXPECT_EQ(secondWall().timesShown, 1);
    EXPECT_EQ(fyber->retryCounter, 2);
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(OfferWalls, TheSecondWallPaysWholeCoinsOnce) {
    BeIn(GameState::GAME_STATE_LOADING_MAP);
    for (const double coins : {12.9, 0.5, 0.0}) {
        secondWall().balance = coins;
        fyber->MakeManualRequestToVCSToAskPendingRewards();
        RunFrames(2);
    }
    EXPECT_EQ(hub->payMoney(), 112);
    StartAgain();
    EXPECT_EQ(hub->payMoney(), 112);
}

TEST_F(OfferWalls, TheSecondWallsGoldOutlivesAKillInAnyFrame) {
    for (int frames = 0; frames < 5; ++frames) {
        SCOPED_TRACE(frames);
        const int before = hub->payMoney();
        secondWall().balance = 40;
        fyber->MakeManualRequestToVCSToAskPendingRewards();
        // The game dies in that frame, as soon as the wall has answered.
        RunFrames(frames);
        const bool hasAnswered = secondWall().balance == 0;
        KillGame();
        fyber->MakeManualRequestToVCSToAskPendingRewards();
        RunFrames(3);
        EXPECT_EQ(hub->payMoney(), before + (hasAnswered ? 40 : 0));
    }
}

TEST_F(OfferWalls, TheSecondWallKeepsItsCoinsWhileTheProfileCannotBeSaved) {
    hub->isDataLoadOK = false;
    secondWall().balance = 12;
    fyber->MakeManualRequestToVCSToAskPendingRewards();
    RunFrames(2);
    EXPECT_EQ(secondWall().balance, 12);
    EXPECT_EQ(hub->payMoney(), 100);
}

TEST_F(OfferWalls, TheProbeWantsAPageThatHoldsItsMark) {
    Settings::Set("connectionProbe", "http://probe.example");
    Settings::Set("connectionProbeMark", "<html");
    const auto reaches = [this](Net::Reply reply) {
        Net::SetStandIn([reply](const HttpRequest&) { return reply; });
        std::optional<bool> answer;
        tapjoy->CheckConnection(Unowned([&](bool isReached) { answer = isReached; }));
        RunFrames(3);
        return answer;
    };
    EXPECT_EQ(reaches({.body = "<!doctype html><html>"}), true);
    EXPECT_EQ(reaches({.body = std::string(80, ' ') + "<html>"}), false);
    EXPECT_EQ(reaches({.status = 500, .body = "<html>"}), false);
}

}  // namespace
}  // namespace game
