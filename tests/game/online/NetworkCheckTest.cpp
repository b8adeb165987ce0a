/*
 * Checks how the game decides whether it is online. Both the check at the start and the quick
 * check fetch a small status file and set the hub's network flag, but they judge doubtful cases
 * differently: a refused or late reply still counts as online at the start, while the quick check
 * fails it. One table holds both expectations, and the tests go through it against a server that
 * misbehaves as told. The last tests cover a missing status server, a lost connection and a game
 * without any servers.
 */
#include "engine/core/Clock.hpp"
#include "engine/net/Net.hpp"
#include "engine/services/Settings.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/HttpClient.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using Fault = TestServer::Fault;

/// What the status file does, and what each check makes of it.
struct StatusCase {
    std::string text;
    Fault fault;
    bool isOnlineAtStart;
    bool passesQuickCheck;
};

// The word may stand inside a longer text, but its case matters, so "ALIVE" is a wrong answer. Cut
// and garbled replies are wrong answers for both checks.
const StatusCase StatusCases[]{
    {"we are alive!", Fault::None, true, true}, {"ALIVE", Fault::None, false, false},
    {"alive", Fault::Cut, false, false},        {"alive", Fault::Garbage, false, false},
    {"alive", Fault::Refusal, true, false},     {"alive", Fault::Late, true, false},
};

struct NetworkChecks : ::testing::Test {
    void Serve(const StatusCase& status) {
        server.PutFile(TestServer::StatusFile, status.text);
        server.Spoil(TestServer::StatusFile, status.fault);
    }
    // Only starts the check. When it has to wait for a reply, the caller must run frames before
    // reading the flags.
    void CheckAtStart() { hub->Run(hub->CheckInternetConnection()); }

    TestServer server;
    Ref<ZSystem> hub = BareHub();
};

TEST_F(NetworkChecks, AtStartOnlyAWrongAnswerMeansOffline) {
    for (const StatusCase& status : StatusCases) {
        SCOPED_TRACE(status.text + " " + std::string(NameOf(status.fault)));
        Serve(status);
        // Starts from the opposite of the expected result, so the test cannot pass on a flag that
        // was never written.
        hub->SetIsNetworkAvailable(!status.isOnlineAtStart);
        hub->waitForCheckingInternet = true;
        CheckAtStart();
        // The check clears this flag when it is done. The time allowed is generous, since the late
        // case ends only by running out of time.
        ASSERT_TRUE(RunUntil([&] { return !hub->waitForCheckingInternet; }, 610));
        EXPECT_EQ(hub->isNetworkAvailable(), status.isOnlineAtStart);
        EXPECT_FALSE(hub->isAuthenNetwork);
    }
    EXPECT_THAT(server.Requests().at(0).query, ::testing::MatchesRegex("t=[0-9]{18}"));
}

TEST_F(NetworkChecks, APageThatQuotesTheAddressIsASignInPage) {
    // Sign-in pages of public networks answer in place of the real server. One that quotes the
    // requested address is recognised, and the game counts as offline although a reply came.
    server.PutFile(TestServer::StatusFile, "Sign in to go on to " + server.Address(TestServer::StatusFile));
    CheckAtStart();
    RunFrames();
    EXPECT_TRUE(hub->isAuthenNetwork);
    EXPECT_EQ(hub->getNetworkStatus(), "OFFLINE");
}

TEST_F(NetworkChecks, TheQuickCheckPassesOnlyWhenAlive) {
    for (const StatusCase& status : StatusCases) {
        SCOPED_TRACE(status.text + " " + std::string(NameOf(status.fault)));
        Serve(status);
        hub->SetIsNetworkAvailable(!status.passesQuickCheck);
        std::vector<bool> answers;
        // Notes the flag as the callback finds it, which is not always the final one. For "ALIVE"
        // it starts as true, is still true in the callback and is false afterwards; for a refused
        // or late reply it is already false in the callback.
        bool flagInCallback = false;
        const double start = Clock::GameTime();
        hub->QuickCheckNetworkShell(Unowned([&](bool isAlive) {
            answers.push_back(isAlive);
            flagInCallback = hub->isNetworkAvailable();
        }));
        ASSERT_TRUE(RunUntil([&] { return !answers.empty(); }, 610));

        EXPECT_THAT(answers, ElementsAre(status.passesQuickCheck));
        EXPECT_EQ(hub->isNetworkAvailable(), status.passesQuickCheck);
        // The quick check gives up on a late reply after 10 seconds of game time; the other cases
        // answer almost at once.
        EXPECT_NEAR(Clock::GameTime() - start, status.fault == Fault::Late ? 10 : 0, 0.05);
        // After a wrong answer the callback still sees the flag from before.
        EXPECT_EQ(flagInCallback, status.passesQuickCheck || !status.isOnlineAtStart);
    }
}

TEST_F(NetworkChecks, AGameServerAloneIsOnlineForBothChecks) {
    // Without a download server there is no status file to ask for, so a game server in the
    // settings is enough to count as online.
    Settings::Set(Settings::Cdn, "");
    CheckAtStart();
    EXPECT_TRUE(hub->isNetworkAvailable());

    bool isAlive = false;
    hub->QuickCheckNetworkShell(Unowned([&](bool answer) { isAlive = answer; }));
    RunFrames();
    EXPECT_TRUE(isAlive);
    EXPECT_TRUE(hub->isNetworkAvailable());
}

TEST_F(NetworkChecks, WhatNeedsAConnectionSaysSoWithoutOne) {
    PutUpShell();
    int runs = 0;
    hub->SetIsNetworkAvailable(true);
    hub->ExecuteFunctionWithNetworkStatus(Unowned([&] { ++runs; }));
    EXPECT_EQ(hub->getNetworkStatus(), "ONLINE");
    EXPECT_EQ(MessageBoxText(), "");

    // The flag still says online from before, but the lost connection outweighs it: the function
    // is not run and a message appears instead.
    Net::SetReach(NetReach::None);
    hub->ExecuteFunctionWithNetworkStatus(Unowned([&] { ++runs; }));
    EXPECT_EQ(runs, 1);
    EXPECT_THAT(MessageBoxText(), HasSubstr("connection"));
    AnswerMessageBox("OK");
    EXPECT_EQ(MessageBoxText(), "");
}

TEST(WithoutServers, TheGameIsOfflineAtOnceAndAsksNobody) {
    int requests = 0;
    // Counts every request that would leave the game, whichever part sends it.
    Net::SetStandIn([&](const HttpRequest&) {
        ++requests;
        return std::nullopt;
    });
    const Ref<ZSystem> hub = BareHub();
    // With a client present, silence has to come from the missing addresses and not from the lack
    // of anything to send with.
    hub->Object().Add<HttpClient>();

    hub->Run(hub->CheckInternetConnection());
    EXPECT_FALSE(hub->waitForCheckingInternet);
    EXPECT_FALSE(hub->isNetworkAvailable());

    // Empty until the callback runs, so an answer of false can be told from no answer at all.
    std::optional<bool> isAlive;
    hub->QuickCheckNetworkShell(Unowned([&](bool answer) { isAlive = answer; }));
    hub->AskServerAtBeginning();
    RunFrames();
    EXPECT_EQ(isAlive, false);
    EXPECT_EQ(requests, 0);
}

}  // namespace
}  // namespace game
